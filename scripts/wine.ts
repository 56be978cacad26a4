import assert from 'node:assert/strict'
import { spawn, spawnSync } from 'node:child_process'
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir, userInfo } from 'node:os'
import { join } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { packStandIn } from '../dev/windows/pack'
import './build'
import { installPrograms } from './set-up.mjs'

// Installs, updates and removes the program under Wine.
installPrograms('nsis', '7zip', 'wine')

const folder = mkdtempSync(join(tmpdir(), 'parlo-wine-'))
const drive = join(folder, 'wine/drive_c')
const env = { ...process.env, WINEPREFIX: join(folder, 'wine'), WINEDEBUG: '-all', WINEDLLOVERRIDES: 'mscoree,mshtml=' }
const user = join(drive, 'users', userInfo().username)
const START_MENU = 'Microsoft/Windows/Start Menu/Programs/Velto Parlo.lnk'
const UNINSTALL_KEY = 'Software\\Microsoft\\Windows\\CurrentVersion\\Uninstall\\com.veltogroup.parlo'

const SCOPES = [
  {
    name: 'one user',
    flags: [],
    hive: 'HKCU',
    programs: `${user}/AppData/Local/Programs`,
    menu: `${user}/AppData/Roaming`,
  },
  {
    name: 'everyone',
    flags: ['/allusers'],
    hive: 'HKLM',
    programs: `${drive}/Program Files`,
    menu: `${drive}/ProgramData`,
  },
]

const wine = (...args: string[]) => spawnSync('wine', args, { env, stdio: 'ignore', timeout: 180_000 }).status
const starts = () => readFileSync(join(drive, 'started.txt'), 'utf8').split('\n').length - 1

async function until(what: string, holds: () => boolean): Promise<void> {
  for (let tries = 0; tries < 120 && !holds(); tries++) await pause(500)
  assert(holds(), what)
  console.log(`✓ ${what}`)
}

try {
  const installer = await packStandIn(folder)
  wine('wineboot', '-i')
  for (const { name, flags, hive, programs, menu } of SCOPES) {
    const home = join(programs, 'Velto Parlo')
    const exe = join(home, 'Velto Parlo.exe')
    const traces = () => [
      existsSync(exe),
      existsSync(join(menu, START_MENU)),
      wine('reg', 'query', `${hive}\\${UNINSTALL_KEY}`) === 0,
    ]
    writeFileSync(join(drive, 'started.txt'), '')

    assert.equal(wine(installer, '/S', ...flags), 0)
    await until(`${name}: /S installs and starts nothing`, () => traces().every(Boolean) && starts() === 0)

    const stale = join(home, 'resources/stale')
    writeFileSync(stale, '')
    const hung = spawn('wine', [exe, '600000'], { env, stdio: 'ignore' })
    await until(`${name}: the program runs`, () => starts() === 1)
    assert.equal(wine(installer, '/S', '--updated', '--force-run'), 0)
    await until(`${name}: an update ends a hung program`, () => hung.exitCode !== null || hung.signalCode !== null)
    await until(`${name}: it replaces the files and starts again`, () => !existsSync(stale) && starts() === 2)

    wine(join(home, 'Uninstall.exe'), '/S', ...flags)
    await until(`${name}: the uninstaller leaves nothing`, () => !traces().some(Boolean))
  }
} finally {
  spawnSync('wineserver', ['-k'], { env })
  rmSync(folder, { recursive: true, force: true, maxRetries: 9 })
}
