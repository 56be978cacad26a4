import { availableParallelism } from 'node:os'
import { defaultExclude, defineConfig } from 'vitest/config'

const SOURCES = '{src,packages,desktop-shared,dev}'
const BROWSER_TESTS = `${SOURCES}/**/*.browser.test.{ts,tsx}`

/** Generous, for a busy machine, as Playwright's own half a minute is. Also longer than the poll for rings. */
const PATIENT = { testTimeout: 120_000, hookTimeout: 120_000, expect: { poll: { timeout: 30_000 } } }

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'unit',
          include: [`${SOURCES}/**/*.test.{ts,tsx}`],
          exclude: [...defaultExclude, BROWSER_TESTS],
          testTimeout: 20_000,
          expect: { poll: { timeout: 10_000 } },
        },
      },
      { test: { name: 'browser', include: [BROWSER_TESTS], ...PATIENT } },
      {
        test: {
          name: 'journeys',
          include: ['tests/*.test.ts'],
          ...PATIENT,
          maxWorkers: 4,
          // After the other projects, whose load would make the journeys' waits time out.
          sequence: { groupOrder: 1 },
        },
      },
      {
        test: {
          name: 'calls',
          include: ['tests/calls/*.test.ts'],
          ...PATIENT,
          // Last, and few at a time: a call needs up to a core a person, or it loses frames and sound.
          maxWorkers: Math.max(1, availableParallelism() >> 2),
          sequence: { groupOrder: 2 },
        },
      },
    ],
  },
})
