import { VeltoApiError } from '@velto/api-client/errors'

export type StallReason = 'none' | 'unreachable' | 'signedOut' | 'refused' | 'serverError'

/** Why a request failed, as far as a person can do something about it. */
export function reachabilityOf(error: unknown): Exclude<StallReason, 'none'> {
  if (!(error instanceof VeltoApiError) || error.code === 'network_error' || error.status === 0) return 'unreachable'
  if (error.status === 401) return 'signedOut'
  return error.status >= 500 ? 'serverError' : 'refused'
}
