import { installPrograms } from './set-up.mjs'

/** Tests that run more than the program. */
const PROGRAMS: Record<string, string[]> = {
  'tests/calls/network.test.ts': ['coturn'],
  'tests/package.test.ts': ['nsis', '7zip'],
}

/** Installs what all tests need, and what the named ones do: `asked` are the arguments for vitest. */
export function installForTests(asked: string[], ...forAll: string[]): void {
  const files = asked.filter(argument => /[./]/.test(argument))
  const isAsked = (test: string) => files.length === 0 || files.some(file => test.includes(file))
  const more = Object.entries(PROGRAMS).flatMap(([test, names]) => (isAsked(test) ? names : []))
  installPrograms(...forAll, ...more)
}
