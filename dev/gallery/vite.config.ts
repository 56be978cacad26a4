import { fileURLToPath } from 'node:url'
import tailwindcss from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { defineConfig, type Plugin } from 'vite'
import { CSP } from '../../src/main/window/policy'

/** Serves the frame that draws PDFs where the program's page finds it. */
const pdfFrame: Plugin = {
  name: 'pdf-frame',
  configureServer: ({ middlewares }) => {
    middlewares.use((request, _response, next) => {
      const [file] = /^\/frame\.(html|ts)$/.exec(request.url ?? '') ?? []
      if (file) request.url = `/@fs${new URL(`../../src/pdf${file}`, import.meta.url).pathname}`
      next()
    })
  },
}

export default defineConfig({
  root: fileURLToPath(new URL('.', import.meta.url)),
  base: './',
  plugins: [react(), tailwindcss(), pdfFrame],
  build: {
    outDir: fileURLToPath(new URL('../../out/gallery', import.meta.url)),
    emptyOutDir: true,
    target: 'chrome123',
    cssTarget: 'chrome123',
    assetsInlineLimit: 0,
    modulePreload: { polyfill: false },
  },
  preview: {
    // A control that needs more than the program's page may do shows it here first.
    headers: { 'content-security-policy': CSP },
  },
})
