// Builds the distribution: `node dev/electron/build.mjs`, or `buildElectron(folder)` from another script.
import { chmod, copyFile } from 'node:fs/promises'
import { builtinModules } from 'node:module'
import { fileURLToPath } from 'node:url'
import { build } from 'vite'

const from = path => fileURLToPath(new URL(path, import.meta.url))

const bundle = (outDir, entry, format, fileName, options) =>
  build({
    configFile: false,
    publicDir: false,
    logLevel: 'warn',
    build: {
      outDir,
      emptyOutDir: false,
      lib: { entry: from(entry), formats: [format], name: 'worlds', fileName: () => fileName },
      ...options,
    },
  })

export async function buildElectron(outDir = from('../../dist/electron'), host = 'run.ts', command = 'electron.sh') {
  await Promise.all([
    bundle(outDir, 'page/worlds.ts', 'iife', 'page-side.js', { target: 'chrome140' }),
    bundle(outDir, host, 'cjs', 'run.cjs', {
      target: 'node20',
      minify: false,
      rolldownOptions: { external: [...builtinModules, /^node:/], output: { codeSplitting: false } },
    }),
  ])
  await copyFile(from(command), `${outDir}/electron`)
  await chmod(`${outDir}/electron`, 0o755)
}

if (process.argv[1] === fileURLToPath(import.meta.url)) await buildElectron()
