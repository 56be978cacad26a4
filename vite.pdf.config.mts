import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vite'

const from = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** The parser's modern build needs JavaScript as new as the program's Electron. */
const FOR_OLDER_ELECTRON = {
  'pdfjs-dist/build/pdf.worker.mjs': 'pdfjs-dist/legacy/build/pdf.worker.mjs',
  'pdfjs-dist': 'pdfjs-dist/legacy/build/pdf.mjs',
}

/** The frame that draws PDFs. The host serves it from a folder and under a policy of its own. */
export default defineConfig(({ mode }) => ({
  root: from('src/pdf'),
  base: './',
  resolve: { alias: mode === 'older-electron' ? FOR_OLDER_ELECTRON : {} },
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
}))
