// Runs a TypeScript file of this repository: `node scripts/run.mjs scripts/start.ts`. Node 20 can't by itself.
import { resolve } from 'node:path'
import { runnerImport } from 'vite'

await runnerImport(resolve(process.argv[2]), { configFile: false, logLevel: 'error' })
