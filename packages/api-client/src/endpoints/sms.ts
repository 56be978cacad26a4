/*
 * Groups the text-message calls by who makes them: a company, the platform's admins, an account
 * holder, or someone still signing in. The groups share one transport but no state, and the
 * company and admin settings live under different paths. Calls that wait for a provider take the
 * longer timeout above.
 */
import type { Transport } from '../request'
import { verbs } from './verbs'

/** The text-message providers answer slowly. */
const providerCall = { timeoutMs: 45_000 }

export function smsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    company: {
      settings: () => get('/tenants/current/sms-settings'),
      save: (input: object) => post('/tenants/current/sms-settings', input),
      test: (phone: string) => post('/tenants/current/sms-settings/test', { phone }, providerCall),
      inbound: () => get('/tenants/current/sms-inbound'),
      saveInboundKey: (signingKey: string) => post('/tenants/current/sms-inbound/key', { signingKey }),
      // Has no input, so undefined holds the place of the body and lets the timeout options land
      // in the third argument.
      registerInbound: () => post('/tenants/current/sms-inbound/register', undefined, providerCall),
      mfaAppOnly: () => get('/tenants/current/security/mfa-app-only'),
      saveMfaAppOnly: (appOnly: boolean) => post('/tenants/current/security/mfa-app-only', { appOnly }),
    },
    admin: {
      settings: () => get('/admin/sms'),
      save: (input: object) => post('/admin/sms', input),
      test: (phone: string) => post('/admin/sms/test', { phone }, providerCall),
    },
    account: {
      state: () => get('/auth/mfa/sms'),
      addPhone: (phone: string) => post('/auth/mfa/sms/phone', { phone }),
      // Only the code is sent, not the phone, so the number has to be posted with addPhone first.
      verifyPhone: (code: string) => post('/auth/mfa/sms/phone/verify', { code }),
      enable: () => post('/auth/mfa/sms/enable'),
      disable: () => post('/auth/mfa/sms/disable'),
      setNotices: (platformNotices: boolean) => post('/auth/mfa/sms/notices', { platformNotices }),
    },
    signIn: {
      // Runs before sign-in is complete: the request is marked anonymous and the challenge token
      // in the body identifies the attempt. The answer is typed to carry a masked phone only.
      sendCode: (challengeToken: string) =>
        post<{ maskedPhone: string }>('/auth/mfa/sms/send', { challengeToken }, { anonymous: true }),
    },
  }
}
