import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    projects: [
      {
        test: { name: 'unit', testTimeout: 20_000, include: ['{src,packages,desktop-shared,dev}/**/*.test.{ts,tsx}'] },
      },
      {
        test: {
          name: 'journeys',
          include: ['tests/**/*.test.ts'],
          testTimeout: 60_000,
          hookTimeout: 60_000,
          maxWorkers: 4,
          // A busy machine takes its time for what it usually does at once.
          expect: { poll: { timeout: 15_000 } },
          // Journeys are timed by what they wait for: the rest is out of the way first.
          sequence: { groupOrder: 1 },
        },
      },
    ],
  },
})
