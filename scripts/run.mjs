// Runs a TypeScript file of this repository: `node scripts/run.mjs scripts/start.ts`. Node 20 can't by itself.
import { resolve } from 'node:path'
import { installPackages } from './set-up.mjs'

installPackages()
const { runnerImport } = await import('vite')

// The configurations import TypeScript, which Vite bundles for them; it warns that it may stop doing so one day.
process.env.VITE_CONFIG_NATIVE_IGNORE_WARNING = 'true'

await runnerImport(resolve(process.argv[2]), { configFile: false, logLevel: 'error' })
