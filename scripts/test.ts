import { spawnSync } from 'node:child_process'
import './build'
import { runOnStandIn } from './electron'

/** Whatever CI runs. Arguments go to vitest: `npm test -- tests/start.test.ts`. */
const only = process.argv.slice(3)

function run(command: string, ...args: string[]): void {
  const { status } = spawnSync('npx', [command, ...args], { stdio: 'inherit' })
  if (status !== 0) process.exit(status ?? 1)
}

if (only.length === 0) {
  for (const part of ['host', 'page', 'dev']) run('tsc', '-p', `tsconfig.${part}.json`)
  run('oxlint', '--deny-warnings')
  run('oxfmt', '--check')
  run('knip')
}
await runOnStandIn()
run('vitest', 'run', ...only)
