import { expect, test } from 'vitest'
import { isMfaChallenge } from './sign-in'

test.each([
  [{ mfaRequired: true, challengeToken: 't' }, true],
  [{ mfaRequired: 'true' }, false],
  [{ mfaRequired: 1 }, false],
  [{ accessToken: 't' }, false],
  [null, false],
  ['mfaRequired', false],
])('%o asks for a second factor: %s', (answer, expected) => {
  expect(isMfaChallenge(answer)).toBe(expected)
})
