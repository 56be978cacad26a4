import { latinDigits } from '@velto/core/latin-digits'
import { statusOf } from '@velto/desktop-shared/central'
import { BadAnswer } from '@velto/desktop-shared/sign-in-answers'
import { MFA_METHODS, type MfaMethod } from '../../shared/bridge'
import { textOf } from '../base/untrusted'

// Validates the page's sign-in input, and maps server failures to message keys.

export type Checked<Value> = { ok: true; value: Value } | { ok: false; key: string }

/** Whatever is pasted, above all from a text in Arabic, may bring invisible marks along. */
export const typedText = (value: unknown): string =>
  textOf(value)
    .replace(/\p{Cf}/gu, '')
    .trim()

/** An e-mail address, or a user name, which only the person's own company knows. */
export function checkLogin(value: unknown): Checked<{ email: string } | { username: string }> {
  const login = typedText(value).toLowerCase()
  const refused = { ok: false, key: 'auth.invalidCredentials' } as const
  if (!login || login.length > 254 || /[\s\p{Cc}]/u.test(login)) return refused
  if (login.includes('@')) {
    return /^[^@]+@[^@]+\.[^@]+$/.test(login) ? { ok: true, value: { email: login } } : refused
  }
  return /^[a-z0-9._-]{2,64}$/.test(login) ? { ok: true, value: { username: login } } : refused
}

/** Not trimmed: whitespace is part of a password. */
export function checkPassword(value: unknown): Checked<string> {
  const password = textOf(value)
  return password && password.length <= 1024
    ? { ok: true, value: password }
    : { ok: false, key: 'auth.invalidCredentials' }
}

export function checkMethod(value: unknown): Checked<MfaMethod> {
  const method = MFA_METHODS.find(known => known === value)
  return method ? { ok: true, value: method } : { ok: false, key: 'auth.mfa.wrongCode' }
}

export function checkCode(value: unknown): Checked<string> {
  const code = latinDigits(typedText(value)).replace(/\s/g, '')
  return /^[A-Za-z0-9-]{4,32}$/.test(code) ? { ok: true, value: code } : { ok: false, key: 'auth.mfa.wrongCode' }
}

export function checkTenantId(value: unknown): Checked<string> {
  const id = textOf(value)
  return /^[A-Za-z0-9-]{1,64}$/.test(id) ? { ok: true, value: id } : { ok: false, key: 'workspace.error.ticketInvalid' }
}

const MESSAGES: Record<string, string> = {
  'library.error.signInRefused': 'auth.invalidCredentials',
  'library.error.mfaRefused': 'auth.mfa.wrongCode',
  'library.error.tooManyAttempts': 'errors.rateLimited',
  'library.error.centralUnreachable': 'appMode.windows.centralUnreachable',
  'library.error.offline': 'errors.networkError',
  'library.error.ticketRefused': 'workspace.error.ticketInvalid',
  'library.error.notAMember': 'workspace.error.notAMember',
  'library.error.keychainUnavailable': 'appMode.windows.keychainUnavailable',
  'library.error.passwordChange': 'appMode.windows.passwordChange',
  'library.error.usernameNeedsAddress': 'appMode.windows.usernameNeedsAddress',
  'library.error.address': 'appMode.windows.addressInvalid',
  'library.error.notHttps': 'appMode.windows.addressNotHttps',
  'library.error.wrongHost': 'appMode.windows.addressInvalid',
  'library.error.server': 'errors.serverError',
  'library.error.signedOut': 'auth.sessionExpired',
}

export const messageKeyFor = (libraryKey: string): string => MESSAGES[libraryKey] ?? 'errors.unexpected'

/** The message key for a failed central step. Only the status tells a wrong password from other refusals. */
export function keyForFailure(libraryKey: string, status: number | null): string {
  if (libraryKey !== 'library.error.signInRefused' || status === 401 || status === 422) return messageKeyFor(libraryKey)
  return status === 423 ? 'auth.accountLocked' : 'errors.serverError'
}

const REFUSED = {
  login: 'auth.invalidCredentials',
  mfa: 'auth.mfa.wrongCode',
  switch: 'workspace.error.ticketInvalid',
}

/** The message key for a failure at a company's own host. */
export function companyFailureKey(error: unknown, stage: keyof typeof REFUSED): string {
  if (error instanceof BadAnswer) return 'errors.serverError'
  switch (statusOf(error)) {
    case 0:
      return 'errors.networkError'
    case 401:
    case 422:
      return REFUSED[stage]
    case 403:
      return stage === 'switch' ? 'workspace.error.notAMember' : 'errors.serverError'
    case 404:
      return stage === 'login' ? 'appMode.windows.addressInvalid' : 'errors.serverError'
    case 423:
      return 'auth.accountLocked'
    case 429:
      return 'errors.rateLimited'
    default:
      return 'errors.serverError'
  }
}
