import { isMfaChallenge } from '@velto/core'
import {
  type CentralApi,
  CentralSignIn,
  type CentralStep,
  isSafeCompanyHost,
  recordingCentral,
} from '@velto/desktop-shared/central'
import { parseShopAddress } from '@velto/desktop-shared/shop-address'
import { entryOf, loginOf, portalLoginOf, sessionOf, ticketOf } from '@velto/desktop-shared/sign-in-answers'
import { safeStorage } from 'electron'
import type { Result } from '../../shared/bridge'
import { CENTRAL_HOST } from '../base/origins'
import { fail, OK } from '../base/result'
import { logSignIn } from '../base/sign-in-log'
import { finishSignIn, logOut, startOver } from '../session/session'
import { redeemAt, signInAt, textCodeFrom } from '../session/transport'
import { host, storage } from '../state/host'
import { push } from '../state/page-state'
import {
  type Checked,
  checkCode,
  checkLogin,
  checkMethod,
  checkPassword,
  checkTenantId,
  companyFailureKey,
  keyForFailure,
  messageKeyFor,
  typedText,
} from './checks'
import { choicesOf, switchTo } from './company-switch'

type Login = Checked<{ email: string } | { username: string }>

/** Signs in by the company's own address when one was typed, else by the central host. */
export async function signIn(login: unknown, password: unknown, address: unknown): Promise<Result> {
  if (host.companyTransport) return fail('errors.unexpected')
  const attempt = startOver()
  const secret = checkPassword(password)
  if (!secret.ok) return secret
  if (!(await safeStorage.isAsyncEncryptionAvailable())) return fail('appMode.windows.keychainUnavailable')
  if (attempt.aborted) return OK
  host.endedKey = null
  const who = checkLogin(login)
  const typed = typedText(address)
  if (typed) return signInAtAddress(who, secret.value, typed, attempt)
  if (!who.ok) return who
  if ('username' in who.value) {
    host.suggestAddress = true
    push()
    return fail('appMode.windows.usernameNeedsAddress')
  }
  host.central = startCentral(attempt)
  return applyStep(await host.central.start(who.value.email, secret.value), attempt)
}

let lastCentralStatus = (): number | null => null

function startCentral(attempt: AbortSignal): CentralSignIn {
  const { api, lastStatus } = recordingCentral(centralApi())
  lastCentralStatus = lastStatus
  return new CentralSignIn({
    central: api,
    companyAt: address => ({
      async redeem(ticket) {
        const issued = await redeemAt(address, ticket)
        // The attempt drops a session that comes too late.
        if (attempt.aborted) logOut({ host: address }, issued)
        return issued
      },
    }),
    remembered: () => storage.settings.value.rememberedTenantId,
  })
}

function centralApi(): CentralApi {
  const auth = signInAt(CENTRAL_HOST)
  return {
    login: async (email, password) => portalLoginOf(await auth.portalLogin({ email, password })),
    verifyMfa: async (challengeToken, code, method) =>
      entryOf(await auth.verifyPortalMfa(challengeToken, code, method)),
    sendEmailCode: auth.sendPortalMfaEmailCode,
    enter: async (portalToken, tenantId) => ticketOf(await auth.portalEnter(portalToken, tenantId)),
  }
}

async function applyStep(step: CentralStep, attempt: AbortSignal): Promise<Result> {
  switch (step.kind) {
    case 'dropped':
      return OK
    case 'signedIn':
      return finishSignIn(step.session, step.host, attempt)
    case 'mfa':
      push()
      return OK
    case 'choose':
      host.choosing = { source: 'central', companies: choicesOf(step.companies) }
      push()
      return OK
    case 'failed': {
      const status = lastCentralStatus()
      logSignIn('central', CENTRAL_HOST, { name: 'CentralStep', code: step.key, status })
      if (step.key === 'library.error.centralUnreachable') host.suggestAddress = true
      // The company entered last was not asked about. While it is down, the person may choose another.
      const offered = host.central?.offered ?? []
      if (offered.length > 0) host.choosing = { source: 'central', companies: choicesOf(offered) }
      push()
      return fail(keyForFailure(step.key, status))
    }
  }
}

async function signInAtAddress(who: Login, password: string, typed: string, attempt: AbortSignal): Promise<Result> {
  const parsed = parseShopAddress(typed)
  if (!parsed.ok && parsed.problem === 'not_https') return fail('appMode.windows.addressNotHttps')
  if (!parsed.ok || !isSafeCompanyHost(parsed.address.host)) return fail('appMode.windows.addressInvalid')
  if (!who.ok) return who
  const address = parsed.address.host
  await storage.settings
    .update(settings => ({ ...settings, lastAddress: address }))
    .catch(error => logSignIn('save-address', address, error))
  try {
    const answer = loginOf(
      await signInAt(address).login({ ...who.value, password, rememberMe: true, desktopApp: 'parlo' }),
    )
    if (!isMfaChallenge(answer)) return await finishSignIn(answer, address, attempt)
    if (attempt.aborted) return OK
    host.pending = { challengeToken: answer.challengeToken, host: address }
    push()
    return OK
  } catch (error) {
    if (attempt.aborted) return OK
    logSignIn('address-login', address, error, password)
    push()
    return fail(companyFailureKey(error, 'login'))
  }
}

/** Sends an MFA code and returns the masked address or phone number that it went to. */
export async function sendCode(method: unknown): Promise<Result<string>> {
  const { central, pending } = host
  if (central?.waitingForCode) {
    if (method !== 'email') return { ok: false, key: 'auth.mfa.wrongCode' }
    const sent = await central.sendEmailCode()
    return sent.ok ? { ok: true, value: sent.to } : { ok: false, key: messageKeyFor(sent.key) }
  }
  if (!pending) return { ok: false, key: 'auth.mfa.wrongCode' }
  try {
    const value =
      method === 'sms'
        ? (await textCodeFrom(pending.host)(pending.challengeToken)).maskedPhone
        : (await signInAt(pending.host).sendMfaEmailCode(pending.challengeToken)).maskedEmail
    return { ok: true, value }
  } catch (error) {
    logSignIn('address-mfa', pending.host, error)
    return { ok: false, key: companyFailureKey(error, 'mfa') }
  }
}

/** After a wrong code the person may try another. */
export async function verifyCode(sentMethod: unknown, sentCode: unknown): Promise<Result> {
  const method = checkMethod(sentMethod)
  if (!method.ok) return method
  const code = checkCode(sentCode)
  if (!code.ok) return code
  const { central, pending } = host
  const attempt = host.attempt.signal
  if (central?.waitingForCode) {
    // The central host sends no text messages.
    if (method.value === 'sms') return fail('auth.mfa.wrongCode')
    return applyStep(await central.verify(method.value, code.value), attempt)
  }
  if (!pending) return fail('auth.mfa.wrongCode')
  try {
    const issued = sessionOf(await signInAt(pending.host).verifyMfa(pending.challengeToken, code.value, method.value))
    return await finishSignIn(issued, pending.host, attempt)
  } catch (error) {
    if (attempt.aborted) return OK
    logSignIn('address-mfa', pending.host, error, code.value)
    return fail(companyFailureKey(error, 'mfa'))
  }
}

/** Enters a company of the list on offer. */
export async function chooseCompany(sentId: unknown): Promise<Result> {
  const id = checkTenantId(sentId)
  if (!id.ok) return id
  const { choosing, central } = host
  const offered = choosing?.companies.some(({ tenantId, canEnter }) => tenantId === id.value && canEnter)
  if (offered && choosing?.source === 'switch') return switchTo(id.value)
  if (!offered || !central) return fail('workspace.error.ticketInvalid')
  const attempt = host.attempt.signal
  return applyStep(await central.choose(id.value), attempt)
}
