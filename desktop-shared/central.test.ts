import { VeltoApiError, VeltoNonApiResponseError } from '@velto/api-client/errors'
import { expect, test, vi } from 'vitest'
import { centralFailure, centralHostOf, CentralSignIn, isSafeCompanyHost } from './central'
import type { Company } from './sign-in-answers'

const SESSION = { accessToken: 'a', refreshToken: 'r', user: { id: 1, email: '' }, tenant: { id: 7, name: 'A' } }
const company = (tenantId: string, canEnter = true): Company => ({ tenantId, name: '', host: '', canEnter })

function machine({ host = 'a.example', remembered = '7', companies = [company('7'), company('8', false)] }) {
  const redeem = vi.fn(async () => SESSION)
  const ticket = { ticket: 't', host, tenantId: '7', name: '' }
  const enter = vi.fn(async () => ticket)
  const entry = { kind: 'choose', portalToken: 'p', workspaces: companies } as const
  const central = {
    login: async () => ({ kind: 'mfa', challengeToken: 'c' }) as const,
    verifyMfa: async () => entry,
    sendEmailCode: async () => ({ maskedEmail: 'a•••' }),
    enter,
  }
  const companyAt = vi.fn((_host: string) => ({ redeem }))
  return {
    central,
    companyAt,
    enter,
    redeem,
    signIn: new CentralSignIn({ central, companyAt, remembered: () => remembered }),
  }
}

test('the company entered last is entered again without asking, unless it is closed', async () => {
  const { signIn, companyAt } = machine({ host: ' A.Example ' })
  expect(await signIn.start('', '')).toEqual({ kind: 'mfa' })
  expect(await signIn.verify('totp', '')).toEqual({ kind: 'signedIn', session: SESSION, host: 'a.example' })
  expect(companyAt).toHaveBeenCalledWith('a.example')

  const closed = machine({ remembered: '8' })
  await closed.signIn.start('', '')
  expect(await closed.signIn.verify('totp', '')).toMatchObject({ kind: 'choose' })
  expect(await closed.signIn.choose('8')).toEqual({ kind: 'failed', key: 'library.error.ticketRefused' })
  expect(await closed.signIn.choose('9')).toEqual({ kind: 'failed', key: 'library.error.ticketRefused' })
  expect(closed.enter).not.toHaveBeenCalled()
})

test('a company that is down can be chosen again, or another one', async () => {
  const { signIn, redeem } = machine({})
  redeem.mockRejectedValueOnce(new VeltoApiError({ code: '', message: '', status: 503 }))
  await signIn.start('', '')
  expect(await signIn.verify('totp', '')).toEqual({ kind: 'failed', key: 'library.error.offline' })
  expect(signIn.offered).toHaveLength(2)
  expect(await signIn.choose('7')).toMatchObject({ kind: 'signedIn' })
  expect(signIn.offered).toEqual([])
})

test.each(['a.example:8443', 'localhost', 'a.example/path', 'a..example'])(
  'a ticket for %s is not spent',
  async host => {
    const { signIn, companyAt } = machine({ host })
    await signIn.start('', '')
    expect(await signIn.verify('totp', '')).toEqual({ kind: 'failed', key: 'library.error.wrongHost' })
    expect(companyAt).not.toHaveBeenCalled()
  },
)

test('a refused code can be tried again; after a cancel even the right one enters nothing', async () => {
  const { signIn, central, enter } = machine({})
  expect(await signIn.verify('totp', '')).toEqual({ kind: 'failed', key: 'library.error.mfaRefused' })
  await signIn.start('', '')
  const right = central.verifyMfa
  central.verifyMfa = () => Promise.reject(new VeltoApiError({ code: '', message: '', status: 422 }))
  expect(await signIn.verify('totp', '')).toEqual({ kind: 'failed', key: 'library.error.mfaRefused' })
  expect(signIn.waitingForCode).toBe(true)
  central.verifyMfa = right
  const late = signIn.verify('totp', '')
  signIn.cancel()
  expect(await late).toEqual({ kind: 'dropped' })
  expect(enter).not.toHaveBeenCalled()
})

test.each([
  ['login', 503, 'centralUnreachable'],
  ['enter', 503, 'offline'],
  ['enter', 0, 'offline'],
  ['mfa', 429, 'tooManyAttempts'],
  ['login', 401, 'signInRefused'],
  ['mfa', 401, 'mfaRefused'],
  ['enter', 401, 'ticketRefused'],
  ['login', 403, 'notAMember'],
  ['enter', 403, 'ticketRefused'],
] as const)('a failure at %s with status %i is %s', (stage, status, key) => {
  const error = new VeltoApiError({ code: '', message: 'auth.NOTAMember', status })
  expect(centralFailure(error, stage)).toBe(`library.error.${key}`)
  expect(centralFailure(new VeltoNonApiResponseError('POST', 404, null), 'login')).toMatch('centralUnreachable')
})

test('the central host is the one set for the build, else the portal of the platform', () => {
  expect(centralHostOf(' HTTPS://Sign.In.Example/ ')).toBe('sign.in.example')
  expect(centralHostOf('localhost', 'Base.Example')).toBe('portal.base.example')
  expect(centralHostOf()).toBe('portal.veltosuite.example')
  expect(isSafeCompanyHost(`${'a'.repeat(64)}.example`)).toBe(false)
})
