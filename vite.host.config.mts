import { copyFileSync } from 'node:fs'
import { builtinModules } from 'node:module'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vite'

const from = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** The host and the bridge script, one CommonJS file each; `--mode preload` builds the second. */
export default defineConfig(({ mode }) => ({
  publicDir: false,
  plugins: [
    {
      name: 'app-icon',
      closeBundle: () => copyFileSync(from('src/main/icon.ico'), from('out/icon.ico')),
    },
  ],
  build: {
    outDir: from('out'),
    emptyOutDir: false,
    target: 'node20',
    minify: false,
    lib: {
      entry: mode === 'preload' ? from('src/preload/preload.ts') : from('src/main/main.ts'),
      formats: ['cjs'],
      fileName: () => (mode === 'preload' ? 'preload.js' : 'main.js'),
    },
    rolldownOptions: {
      external: ['electron', ...builtinModules, /^node:/],
      output: { codeSplitting: false },
    },
  },
}))
