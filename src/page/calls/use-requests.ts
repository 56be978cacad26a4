import { lookUp } from '@velto/core'
import { useState } from 'react'
import { describeApiError } from '../errors'
import { type I18nContext, useTranslate } from '../i18n'

/** The server's refusals, and the text that a call shows for each. */
const CALL_ERROR_KEYS: Record<string, string> = {
  'meetings.error.callHostOnly': 'meetings.call.hostOnly',
  'meetings.error.cohostGuest': 'meetings.call.cohostGuest',
  'meetings.error.guestGone': 'meetings.call.personGone',
  'meetings.error.callPeerGone': 'meetings.call.personGone',
  'meetings.error.callFull': 'meetings.call.full',
  'meetings.error.callNotFound': 'meetings.call.ended',
  'meetings.error.callModeration': 'meetings.call.failed',
}

export function callErrorText(error: unknown, t: I18nContext['t'], fallbackKey = 'meetings.call.failed'): string {
  const key = error instanceof Error && lookUp(CALL_ERROR_KEYS)(error.message)
  return key ? t(key) : describeApiError(error, t, { fallbackKey }).message
}

export interface Requests {
  /** The last failure, in words. */
  error: string | null
  clear(): void
  /** Resolves when the request is done, whether it failed or not. */
  send(request: Promise<unknown>, fallbackKey?: string): Promise<void>
}

/** Requests whose failures share one error line. */
export function useRequests(): Requests {
  const t = useTranslate()
  const [error, setError] = useState<string | null>(null)
  return {
    error,
    clear: () => setError(null),
    send: (request, fallbackKey) =>
      request.then(
        () => {},
        (failure: unknown) => setError(callErrorText(failure, t, fallbackKey)),
      ),
  }
}
