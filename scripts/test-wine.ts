import { spawn, spawnSync } from 'node:child_process'
import { once } from 'node:events'
import { rmSync } from 'node:fs'
import { resolve } from 'node:path'
import { buildElectron } from '../dev/electron/build.mjs'
import { serveOutside } from '../dev/windows/outside'
import { installPrograms } from './set-up.mjs'

// The journeys that lean on the host most, with the host on Windows' own Node, under Wine: Windows' rules hold there for
// files and paths. Arguments go to vitest: `npm run test:wine -- tests/start.test.ts`.
const JOURNEYS = ['start', 'sign-in', 'leaving', 'unsent', 'requests', 'desktop', 'windows', 'update']
/** The first holds a file back by a pipe of Linux, and for the other a shell script plays PowerShell. */
const LEFT_OUT = ['a switch that is cancelled while it is being stored', 'installed for everyone']
const only = process.argv.slice(3)

if (!process.env.WINDOWS_NODE) {
  console.error('Set WINDOWS_NODE to a node.exe, which the zip files for Windows on nodejs.org hold.')
  process.exit(1)
}
installPrograms('chromium', 'wine')
await import('./build')
const distribution = resolve('dist/electron-wine')
await buildElectron(distribution, '../windows/host.ts', '../windows/electron.sh')

const prefix = resolve('dist/wine')
rmSync(prefix, { recursive: true, force: true })
const env = {
  ...process.env,
  ELECTRON_OVERRIDE_DIST_PATH: distribution,
  OUTSIDE_PORT: String(await serveOutside(prefix)),
  // Windows knows no root, to whom Chromium refuses its sandbox.
  STAND_IN_SWITCHES: process.getuid?.() === 0 ? '--no-sandbox --test-type' : '',
  WINEPREFIX: prefix,
  WINEDEBUG: '-all',
  WINEDLLOVERRIDES: 'mscoree,mshtml=',
}
spawnSync('wineboot', ['-i'], { env, stdio: 'ignore' })
// Node asks for Windows 10.
spawnSync('wine', ['reg', 'add', 'HKCU\\Software\\Wine', '/v', 'Version', '/d', 'win10', '/f'], {
  env,
  stdio: 'ignore',
})

const tests = only.length > 0 ? only : JOURNEYS.map(name => `tests/${name}.test.ts`)
const vitest = spawn(
  process.execPath,
  [
    'node_modules/vitest/vitest.mjs',
    'run',
    // Now and then Wine loses what a test asks the host, or a second start tells it.
    '--retry=2',
    `--testNamePattern=^(?!.*(?:${LEFT_OUT.join('|')}))`,
    ...tests,
  ],
  { env, stdio: 'inherit' },
)
const [code] = (await once(vitest, 'exit')) as [number | null]
spawnSync('wineserver', ['-k'], { env })
process.exit(code ?? 1)
