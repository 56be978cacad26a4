import { expect, test } from 'vitest'
import { checkCode, checkLogin, checkPassword, companyFailureKey, keyForFailure } from './checks'

test.each([
  [' Ana@A.Example ', { email: 'ana@a.example' }],
  ['Ana.B_c-1', { username: 'ana.b_c-1' }],
  ['\u202aana@a.example\u202c', { email: 'ana@a.example' }],
  ['a', null],
  ['ana+b', null],
  ['an a@a.example', null],
  ['ana@example', null],
  ['ana@b@a.example', null],
  ['ana\u0007', null],
  [`${'a'.repeat(250)}@a.example`, null],
  [5, null],
])('the login %j is read as %j', (sent, value) => {
  expect(checkLogin(sent)).toEqual(value ? { ok: true, value } : { ok: false, key: 'auth.invalidCredentials' })
})

test('a code loses its blanks and may be typed in Arabic or Persian digits, a password stays as it is', () => {
  for (const code of [' 12 34\t56 ', '\u200f123456\u200e', '١٢٣٤٥٦', '۱۲۳ ۴۵۶'])
    expect(checkCode(code)).toEqual({ ok: true, value: '123456' })
  for (const code of ['12', 'a'.repeat(33), '12_34', null]) expect(checkCode(code).ok).toBe(false)
  expect(checkPassword('   ')).toEqual({ ok: true, value: '   ' })
  for (const password of ['', 'a'.repeat(1025), null]) expect(checkPassword(password).ok).toBe(false)
})

test('only the status tells a wrong password from other refusals', () => {
  const keys = [401, 422, 423, 403, null].map(status => keyForFailure('library.error.signInRefused', status))
  const wrong = 'auth.invalidCredentials'
  expect(keys).toEqual([wrong, wrong, 'auth.accountLocked', 'errors.serverError', 'errors.serverError'])
  expect(keyForFailure('library.error.offline', 503)).toBe('errors.networkError')
  expect(keyForFailure('library.error.new', null)).toBe('errors.unexpected')
})

test.each([
  [401, 'auth.invalidCredentials', 'auth.mfa.wrongCode', 'workspace.error.ticketInvalid'],
  [403, 'errors.serverError', 'errors.serverError', 'workspace.error.notAMember'],
  [404, 'appMode.windows.addressInvalid', 'errors.serverError', 'errors.serverError'],
  [423, 'auth.accountLocked', 'auth.accountLocked', 'auth.accountLocked'],
  [429, 'errors.rateLimited', 'errors.rateLimited', 'errors.rateLimited'],
  [502, 'errors.serverError', 'errors.serverError', 'errors.serverError'],
  [undefined, 'errors.networkError', 'errors.networkError', 'errors.networkError'],
])('a company’s answer %s has its own words at each stage', (status, ...keys) => {
  const error = Object.assign(new Error(), { status })
  expect((['login', 'mfa', 'switch'] as const).map(stage => companyFailureKey(error, stage))).toEqual(keys)
})
