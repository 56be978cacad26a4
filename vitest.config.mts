import { defaultExclude, defineConfig } from 'vitest/config'

const SOURCES = '{src,packages,desktop-shared,dev}'
const BROWSER_TESTS = `${SOURCES}/**/*.browser.test.{ts,tsx}`

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'unit',
          include: [`${SOURCES}/**/*.test.{ts,tsx}`],
          exclude: [...defaultExclude, BROWSER_TESTS],
          testTimeout: 20_000,
        },
      },
      { test: { name: 'browser', include: [BROWSER_TESTS], testTimeout: 20_000 } },
      {
        test: {
          name: 'journeys',
          include: ['tests/**/*.test.ts'],
          testTimeout: 60_000,
          hookTimeout: 60_000,
          maxWorkers: 4,
          // Generous, for a busy machine.
          expect: { poll: { timeout: 15_000 } },
          // After the other projects, whose load would make the journeys' waits time out.
          sequence: { groupOrder: 1 },
        },
      },
    ],
  },
})
