import { expect, onTestFinished, test, vi } from 'vitest'
import { ignoreFailure } from './ignore-failure'

const refusal = Object.assign(new Error('secret\n  at secret'), { code: 'refused', status: 401, token: 'secret' })

test.each([
  [refusal, /^Ignored failure \(logout\): Error refused 401\n\s+at .*ignore-failure\.test/],
  ['secret', /: string$/],
  [{ code: { token: 'secret' } }, /: object$/],
  [undefined, /: undefined$/],
])('logs what failed and nothing that the error quotes (%#)', (error, expected) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  onTestFinished(() => warn.mockRestore())
  ignoreFailure('logout')(error)
  expect(warn.mock.calls).toEqual([[expect.stringMatching(expected)]])
  expect(JSON.stringify(warn.mock.calls)).not.toContain('secret')
})
