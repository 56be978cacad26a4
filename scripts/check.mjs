// Everything that needs no build, side by side. An argument keeps the checks whose name starts with it.
import { execFile } from 'node:child_process'
import { installPackages } from './set-up.mjs'

installPackages()

// Started through Node itself, because the commands in `node_modules/.bin` need a shell on Windows.
const CHECKS = {
  'types of the host': ['typescript/bin/tsc', '-p', 'tsconfig.host.json'],
  'types of the page': ['typescript/bin/tsc', '-p', 'tsconfig.page.json'],
  'types of tests and tools': ['typescript/bin/tsc', '-p', 'tsconfig.dev.json'],
  lint: ['oxlint/bin/oxlint', '--deny-warnings'],
  format: ['oxfmt/bin/oxfmt', '--check'],
  'dead code': ['knip/bin/knip.js'],
}

for (const [name, [tool, ...args]] of Object.entries(CHECKS)) {
  if (!name.startsWith(process.argv[2] ?? '')) continue
  execFile(process.execPath, [`node_modules/${tool}`, ...args], { maxBuffer: Infinity }, (error, stdout, stderr) => {
    console.log(error ? `✗ ${name}\n${stdout + stderr || error.message}` : `✓ ${name}`)
    if (error) process.exitCode = 1
  })
}
