import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'
import { BROWSERS } from '../../scripts/set-up.mjs'

// The binary itself: Debian's wrapper script only slows the start.
const DEBIAN = '/usr/lib/chromium/chromium'

/** Falls back to the bare name, so that the spawn error says what is missing. */
export function findChromium(): string {
  const folders = (process.env.PATH ?? '').split(delimiter)
  const onPath = folders.flatMap(folder => BROWSERS.map(name => join(folder, name)))
  return [DEBIAN, ...onPath].find(isExecutable) ?? 'chromium'
}

function isExecutable(file: string): boolean {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}
