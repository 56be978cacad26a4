import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { build, type Configuration, Platform } from 'electron-builder'
import { APP_ID } from '../src/main/base/launch-rules'
import { thirdPartyNotices } from './notices'

const WINDOWS_BUILD = {
  appId: APP_ID,
  files: ['out/**', '!out/**/licenses.json', '!node_modules'],
  npmRebuild: false,
  publish: null,
  electronFuses: {
    runAsNode: false,
    enableCookieEncryption: true,
    enableNodeOptionsEnvironmentVariable: false,
    enableNodeCliInspectArguments: false,
    enableEmbeddedAsarIntegrityValidation: true,
    onlyLoadAppFromAsar: true,
    grantFileProtocolExtraPrivileges: false,
  },
  win: { target: { target: 'nsis', arch: 'x64' }, icon: 'src/main/icon.ico' },
  nsis: {
    script: 'packaging/setup.nsi',
    // The updater accepts no other name.
    artifactName: 'Velto-Parlo-Setup-${version}.exe',
    differentialPackage: false,
    packElevateHelper: false,
  },
} satisfies Configuration

/** Packs the built program into `output` and returns the installer. Without `electronDist`, Electron is downloaded. */
export async function pack(output: string, electronDist?: string): Promise<string> {
  rmSync(output, { recursive: true, force: true })
  mkdirSync(output, { recursive: true })
  const notices = resolve(output, 'third-party-notices.txt')
  writeFileSync(notices, thirdPartyNotices())
  // electron-builder has no option that passes a value to `setup.nsi`.
  process.env.PARLO_UNPACKED = resolve(output, 'win-unpacked')
  const files = await build({
    targets: Platform.WINDOWS.createTarget(),
    config: {
      ...WINDOWS_BUILD,
      directories: { output, buildResources: 'packaging' },
      extraResources: [{ from: notices, to: 'third-party-notices.txt' }],
      electronDist,
    },
  })
  const installer = files.find(file => file.endsWith('.exe'))
  if (!installer) throw new Error('No installer was built.')
  return installer
}
