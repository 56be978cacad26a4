import { authEndpoints } from '@velto/api-client/endpoints/auth'
import { UnsafeHost } from '@velto/desktop-shared/central'
import { BadAnswer, companiesOf, type Company, ticketOf } from '@velto/desktop-shared/sign-in-answers'
import type { CompanyChoice, Result } from '../../shared/bridge'
import { fail, OK } from '../base/result'
import { logSignIn } from '../base/sign-in-log'
import { cancelSignIn, finishSignIn } from '../session/session'
import { spendTicket } from '../session/transport'
import { host, signedIn, storage } from '../state/host'
import { push } from '../state/page-state'
import { showWindow } from '../window/window'
import { companyFailureKey } from './checks'

export function choicesOf(companies: Company[]): CompanyChoice[] {
  const current = signedIn() ? storage.settings.value.account?.tenantId : undefined
  return companies.map(({ tenantId, name, canEnter }) => ({ tenantId, name, canEnter, current: tenantId === current }))
}

export async function listCompaniesForSwitch(): Promise<Result> {
  const transport = host.companyTransport
  const attempt = host.attempt.signal
  if (!transport || !signedIn()) return fail('auth.sessionExpired')
  host.switchesAsked++
  push()
  // At once: with the list, it could take the keyboard from another program.
  showWindow()
  try {
    const companies = companiesOf(await authEndpoints(transport).workspaces())
    if (attempt.aborted) return OK
    host.choosing = { source: 'switch', companies: choicesOf(companies) }
  } catch (error) {
    return switchFailed(error)
  }
  push()
  return OK
}

/** The old session stays in use until the new one is stored. */
export async function switchTo(tenantId: string): Promise<Result> {
  const transport = host.companyTransport
  const attempt = host.attempt.signal
  if (!transport || !signedIn()) return fail('auth.sessionExpired')
  // Ends the attempt, so that a list still on its way doesn't open after the person has chosen to stay.
  if (storage.settings.value.account?.tenantId === tenantId) return cancelSignIn()
  try {
    const { issued, address } = await spendTicket(ticketOf(await authEndpoints(transport).switchWorkspace(tenantId)))
    return await finishSignIn(issued, address, attempt, false)
  } catch (error) {
    if (attempt.aborted) return OK
    return switchFailed(error)
  }
}

function switchFailed(error: unknown): Result {
  if (error instanceof BadAnswer) logSignIn('switch', storage.settings.value.account?.host ?? null, error)
  return fail(error instanceof UnsafeHost ? 'appMode.windows.addressInvalid' : companyFailureKey(error, 'switch'))
}
