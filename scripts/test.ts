import { spawnSync } from 'node:child_process'
import { hasStandIn, runOnStandIn } from './electron'
import { installForTests } from './test-programs'

// The checks and all tests. Arguments go to vitest and skip the checks: `npm test -- tests/start.test.ts`.
const only = process.argv.slice(3)

function run(script: string, ...args: string[]): void {
  const { status, error } = spawnSync(process.execPath, [script, ...args], { stdio: 'inherit' })
  if (error) throw error
  if (status !== 0) process.exit(status ?? 1)
}

if (hasStandIn) installForTests(only, 'chromium')
if (only.length === 0) run('scripts/check.mjs')
await import('./build')
if (hasStandIn) {
  await runOnStandIn()
  run('node_modules/vitest/vitest.mjs', 'run', ...only)
} else {
  run('node_modules/vitest/vitest.mjs', 'run', '--project', 'unit', ...only)
  console.log('Left out, because they need Linux: the tests in a browser, the journeys and the installer.')
}
