import { fileURLToPath } from 'node:url'
import tailwindcss from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'
import { CSP } from '../../src/main/window/policy'

export default defineConfig({
  root: fileURLToPath(new URL('.', import.meta.url)),
  base: './',
  plugins: [react(), tailwindcss()],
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
