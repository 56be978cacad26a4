import { path } from '../path'

type CardParams = Record<'tenantId' | 'userId' | 'id' | 'jobId', string>

/** A fix that the support agent has prepared. */
export interface Card {
  key: string
  params: Partial<CardParams>
}

/** The request that an operator has approved. */
export interface ApprovedClaim {
  method: string
  path: string
  body?: object
}

const NO_PARAMS: CardParams = { tenantId: '', userId: '', id: '', jobId: '' }

// A Map, because the key comes from outside: an object would also answer "constructor".
const CARD_PATHS = new Map<string, (params: CardParams) => string>([
  ['provisioning.retry', ({ tenantId }) => path`/admin/customers/${tenantId}/provisioning/retry`],
  ['passwordSetup.resend', ({ tenantId }) => path`/admin/customers/${tenantId}/password-setup/resend`],
  ['mail.retry', ({ id }) => path`/admin/mail/failed/${id}/retry`],
  ['migrations.check', () => '/admin/tenant-migrations/run'],
  ['company.updates.run', ({ tenantId }) => path`/admin/customers/${tenantId}/migrations/run`],
  ['job.rerun', ({ jobId }) => path`/admin/automation/jobs/${jobId}/rerun`],
  ['user.unlock', ({ tenantId, userId }) => path`/admin/customers/${tenantId}/users/${userId}/unlock`],
  [
    'user.verification.resend',
    ({ tenantId, userId }) => path`/admin/customers/${tenantId}/users/${userId}/verification`,
  ],
  ['user.passwordReset', ({ tenantId, userId }) => path`/admin/customers/${tenantId}/users/${userId}/password-reset`],
  ['user.mfaReset', ({ tenantId, userId }) => path`/admin/customers/${tenantId}/users/${userId}/mfa-reset`],
])

/** Where a card posts to. Throws unless that is exactly the request that the operator approved. */
export function approvedPath(claim: ApprovedClaim, { key, params }: Card): string {
  const pathOf = CARD_PATHS.get(key)
  if (!pathOf) throw new Error(`support agent: ${key} is not an action this client can run`)
  const cardPath = pathOf({ ...NO_PARAMS, ...params })
  if (claim.method !== 'POST' || claim.path !== cardPath)
    throw new Error(`support agent: the approved claim does not match the card (${key})`)
  return cardPath
}
