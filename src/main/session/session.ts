import { randomUUID } from 'node:crypto'
import { setTimeout as pause } from 'node:timers/promises'
import type { IssuedSession } from '@velto/api-client'
import { authEndpoints } from '@velto/api-client/endpoints/auth'
import { MemoryTokenStore, TokenView } from '@velto/api-client/token-store'
import { SerialQueue } from '@velto/core/serial-queue'
import { ignoreFailure } from '@velto/desktop-shared/ignore-failure'
import type { Result } from '../../shared/bridge'
import { fail, OK } from '../base/result'
import { logSignIn } from '../base/sign-in-log'
import { closeLane } from '../gateway/lanes'
import { host, inFlight, signedIn, storage } from '../state/host'
import { push } from '../state/page-state'
import { markOfLeftGrant, sharePcSignIn } from './pc-grant'
import { transportFor } from './transport'
import { wrapUp } from './wrap-up'

/** Well below the ten seconds after which the installer ends a program that is still quitting. */
const SERVER_WAIT_MS = 4000

/** Two changes of the session at once would mix their tokens. */
const changes = new SerialQueue()

const settingsFailed = (error: unknown) => logSignIn('save-settings', null, error)

/** Starts a new sign-in or switch attempt and aborts the previous one, whose results are then ignored. */
export function startOver(): AbortSignal {
  host.attempt.abort()
  host.attempt = new AbortController()
  host.central?.cancel()
  host.central = null
  host.pending = null
  host.choosing = null
  return host.attempt.signal
}

/** During a switch the person stays signed in where they are. */
export function cancelSignIn(): Promise<Result> {
  startOver()
  // No company is active while a switch is being stored: the page would take that state for a sign-out.
  return changes.add(async () => {
    push()
    return OK
  })
}

/** Activates the stored session: creates the transport to the company at this address. */
export function enterCompany(address: string): void {
  const tokens = new TokenView(storage.tokens)
  const transport = transportFor(
    address,
    () => {
      // A session that is being left anyway must not cut into the sign-out or the switch.
      if (host.endWrapUp) return
      // Only the current transport may end the session, and only after the server refused the tokens.
      if (host.companyTransport === transport && storage.tokens.wasRefused()) void endSession('auth.sessionExpired')
    },
    tokens,
  )
  host.companyTokens = tokens
  host.companyTransport = transport
}

/** Drops the transport, so that its late responses can neither renew nor end a session. */
export async function leaveCompany(): Promise<void> {
  inFlight.abortAll()
  if (host.companyTransport) closeLane(host.companyTransport)
  host.companyTransport = null
  await host.companyTokens?.drop()
  host.companyTokens = null
}

interface Tokens {
  accessToken: string | null
  refreshToken: string | null | Promise<string | null>
}

/** The log-outs that a server has yet to answer. */
let loggedOut: Promise<unknown> = Promise.resolve()

/** Ends a session at its server, with its own tokens and device id: the store may already hold the next session's. */
export function logOut(at: { host: string; deviceId?: string }, { accessToken, refreshToken }: Tokens): void {
  const end = async () => {
    const tokens = new MemoryTokenStore()
    Object.assign(tokens, { accessToken, refreshToken: await refreshToken })
    await authEndpoints(transportFor(at.host, undefined, tokens, () => at.deviceId)).logout()
  }
  loggedOut = Promise.all([loggedOut, end().catch(ignoreFailure('log out at the server'))])
}

/** Last step of every sign-in: stores the session and activates it. */
export function finishSignIn(
  issued: IssuedSession,
  address: string,
  attempt: AbortSignal,
  share = true,
): Promise<Result> {
  return changes.add(async () => {
    const notEntered = await enter(issued, address, attempt, share)
    // Nobody will use it, and at the server it would stay open.
    if (notEntered) logOut({ host: address }, issued)
    return notEntered ?? OK
  })
}

/** Returns null once the session is in use, else what the page is told. */
async function enter(
  issued: IssuedSession,
  address: string,
  attempt: AbortSignal,
  share: boolean,
): Promise<Result | null> {
  if (attempt.aborted) return OK
  if (issued.user.mustChangePassword) return refuse('appMode.windows.passwordChange')
  const switching = signedIn()
  attempt.addEventListener('abort', () => host.endWrapUp?.())
  await wrapUp()
  if (attempt.aborted) return OK
  await leaveCompany()
  const former = storage.held()
  try {
    const account = await storage.keep(issued, address, randomUUID, settingsFailed)
    attempt.throwIfAborted()
    enterCompany(account.host)
  } catch (error) {
    void storage.putBack(former, settingsFailed)
    if (switching && former.account) enterCompany(former.account.host)
    if (attempt.aborted) return OK
    logSignIn('save', address, error)
    const unprotected = error instanceof Error && error.name === 'SecretStoreUnavailable'
    return refuse(unprotected ? 'appMode.windows.keychainUnavailable' : 'errors.networkError')
  }
  if (switching && former.account) logOut(former.account, former)
  startOver()
  host.session++
  host.suggestAddress = false
  host.endedKey = null
  push()
  if (share) void sharePcSignIn(address, issued.tenant.name)
  return null
}

/** The code or ticket is spent, so a sign-in starts over; a switch keeps its company list. */
function refuse(key: string): Result {
  if (!signedIn()) startOver()
  push()
  return fail(key)
}

/** `reasonKey` is null when the user signed out; otherwise the server refused the session. */
export function endSession(reasonKey: string | null): Promise<void> {
  startOver()
  return changes.add(async () => {
    const wasSignedIn = signedIn()
    if (wasSignedIn && reasonKey === null) {
      await wrapUp()
      // The tray may have offered a switch meanwhile.
      startOver()
    }
    await leaveCompany()
    const end = reasonKey === null ? { expired: false, endedGrant: await markOfLeftGrant() } : { expired: true }
    const ended = storage.held()
    const forgotten = storage.forget(end, settingsFailed)
    if (wasSignedIn && ended.account && reasonKey === null) logOut(ended.account, ended)
    host.endedKey = reasonKey
    push()
    await forgotten
  })
}

/** For quitting. */
export async function sessionSaved(): Promise<void> {
  const answered = async () => {
    // A renewal under way has spent the stored refresh token: without its answer the session is lost.
    await host.companyTransport?.renewalSettled()
    // A sign-out that waited for the page has yet to forget the session, and then to end it at the server.
    await changes.settled()
    await loggedOut
  }
  await Promise.race([answered(), pause(SERVER_WAIT_MS, null, { ref: false })])
  await changes.settled()
  await storage.settled()
}
