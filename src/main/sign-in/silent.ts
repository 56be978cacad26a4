import { isSafeCompanyHost, statusOf } from '@velto/desktop-shared/central'
import { ignoreFailure } from '@velto/desktop-shared/ignore-failure'
import { clearPcSignIn, markOfPcSignIn, readPcSignIn } from '@velto/desktop-shared/pc-sign-in'
import { ticketOf } from '@velto/desktop-shared/sign-in-answers'
import { safeStorage } from 'electron'
import { finishSignIn } from '../session/session'
import { signInAt, spendTicket } from '../session/transport'
import { host, storage } from '../state/host'

/**
 * Signs in with the grant that another of the maker's apps left on this PC, unless it was there when the person signed
 * out. A manual sign-in aborts it.
 */
export async function signInFromPc(): Promise<void> {
  const attempt = host.attempt.signal
  if (host.companyTransport || !(await safeStorage.isAsyncEncryptionAvailable())) return
  const mark = await markOfPcSignIn()
  if (!mark || mark === storage.settings.value.endedGrant) return
  const grant = await readPcSignIn()
  if (!grant || !isSafeCompanyHost(grant.host) || attempt.aborted) return
  try {
    const ticket = ticketOf(await signInAt(grant.host).pcTicket(grant.pcToken))
    if (attempt.aborted) return
    const { issued, address } = await spendTicket(ticket)
    await finishSignIn(issued, address, attempt, false)
  } catch (error) {
    ignoreFailure('silent sign-in')(error)
    if (statusOf(error) === 401) await clearPcSignIn(grant.pcToken)
  }
}
