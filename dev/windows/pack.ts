import { execFileSync } from 'node:child_process'
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { pack } from '../../packaging/pack'

/** What precedes the fuses in Electron's executable: a fixed text, the format's version and their count. */
export const FUSE_HEADER = 'dL7pKGdnNz796PbbjQWNKmHXBZaB9tsX\x01\x09'
const DEFAULT_FUSES = '101100011'

/** Wine without its 32-bit half runs 64-bit programs only. A release's installer is 32-bit. */
const TARGET = '-XTarget amd64-unicode'

/** Builds the installer in `folder`, around a stand-in executable and with Debian's nsis and p7zip: no download. */
export function packStandIn(folder: string): Promise<string> {
  const electron = join(folder, 'electron')
  mkdirSync(join(electron, 'resources'), { recursive: true })
  writeFileSync(join(electron, 'fuses'), FUSE_HEADER + DEFAULT_FUSES)
  execFileSync('makensis', ['-V1', TARGET, `-DDIST=${electron}`, 'dev/windows/electron.nsi'])
  rmSync(join(electron, 'fuses'))

  const nsis = join(folder, 'nsis')
  mkdirSync(join(nsis, 'plugins/x86-unicode'), { recursive: true })
  writeFileSync(join(nsis, 'makensis'), `#!/bin/sh\nexec /usr/bin/makensis '${TARGET}' "$@"\n`, { mode: 0o755 })
  Object.assign(process.env, {
    ELECTRON_BUILDER_NSIS_DIR: nsis,
    ELECTRON_BUILDER_NSIS_RESOURCES_DIR: nsis,
    ELECTRON_BUILDER_7ZIP_PATH: '/usr/bin/7za',
  })
  return pack(join(folder, 'package'), electron)
}
