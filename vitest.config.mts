import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    include: ['{src,packages,desktop-shared,dev}/**/*.test.{ts,tsx}'],
  },
})
