/*
 * Builds the calls that read, save, remove and test the company's mail settings, verify them with
 * a code, and connect or disconnect Microsoft. Nothing is remembered between calls: the caller
 * passes the code to the confirming call, and the body to the one that completes the sign-in.
 */
import type { Transport } from '../../request'
import { verbs } from '../verbs'

/** Mail servers answer slowly. */
const mailServerCall = { timeoutMs: 30_000 }

/** The company's outgoing mail. */
export function mailCalls(transport: Transport) {
  const { get, post, put, del } = verbs(transport)
  return {
    mailSettings: () => get('/tenants/current/mail-settings'),
    saveMailSettings: (settings: object) => put('/tenants/current/mail-settings', settings),
    removeMailSettings: () => del('/tenants/current/mail-settings'),
    // With no address given, the literal 'me' is sent; the client does not turn it into an
    // address.
    testMailSettings: (to = 'me') => post('/tenants/current/mail-settings/test', { to }, mailServerCall),
    // The undefined holds the place of the body, so that the timeout lands in the third argument,
    // the options.
    startMailVerification: () => post('/tenants/current/mail-settings/verification', undefined, mailServerCall),
    confirmMailVerification: (code: string) => post('/tenants/current/mail-settings/verification/confirm', { code }),
    startMailMicrosoftSignIn: (body?: object) => post('/tenants/current/mail-settings/microsoft/start', body),
    completeMailMicrosoftSignIn: (body: object) => post('/tenants/current/mail-settings/microsoft/complete', body),
    disconnectMailMicrosoft: () => post('/tenants/current/mail-settings/microsoft/disconnect'),
  }
}
