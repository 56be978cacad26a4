import { expect, test } from 'vitest'
import { mfaEnrolmentDecision, passwordChangeDecision, type Decision } from './account-decisions'

const OWING = { required: true, isSupportSession: false, onAdminHost: false, pathname: '/app/meetings/chat' }
const target = (decision: Decision) => (decision.action === 'redirect' ? decision.to : null)

test.each([
  [{}, '/account/mfa', '/account/password'],
  [{ onAdminHost: true }, '/admin/enrol-mfa', '/account/password'],
  [{ pathname: '/account/mfa/setup' }, null, null],
  [{ pathname: '/account/password' }, '/account/mfa', null],
  [{ pathname: '/account/mfas' }, '/account/mfa', '/account/password'],
  [{ required: 'true' }, null, null],
  [{ isSupportSession: true }, null, null],
])('with %j, a second factor leads to %s and a new password to %s', (change, enrolment, password) => {
  const asked = { ...OWING, ...change }
  expect([mfaEnrolmentDecision(asked), passwordChangeDecision(asked)].map(target)).toEqual([enrolment, password])
})
