import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vite'

const from = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** The frame that draws PDFs. The host serves it from a folder and under a policy of its own. */
export default defineConfig({
  root: from('src/pdf'),
  base: './',
  publicDir: false,
  build: {
    outDir: from('out/pdf'),
    emptyOutDir: true,
    license: { fileName: 'licenses.json' },
    target: 'chrome123',
    modulePreload: false,
    // It would complain of the time that the fonts and tables take, which are inlined.
    rolldownOptions: { input: from('src/pdf/frame.html'), checks: { pluginTimings: false } },
    chunkSizeWarningLimit: 3_000,
  },
})
