import { useCallback, useState } from 'react'
import type { Result } from '../../shared/bridge'
import { useTranslate } from '../i18n'
import { catchFocus, Notice } from '../kit'

export interface BridgeResult {
  /** The message key of the last failure. */
  failure: string | null
  setFailure: (key: string | null) => void
  /** Awaits a bridge call and stores its failure in `failure`. A rejected call changes nothing. */
  apply: <T>(call: Promise<Result<T>>) => Promise<{ ok: boolean; value?: T }>
}

export function useBridgeResult(): BridgeResult {
  const [failure, setFailure] = useState<string | null>(null)
  const apply = useCallback(async <T,>(call: Promise<Result<T>>) => {
    try {
      const result = await call
      setFailure(result.ok ? null : result.key)
      return result
    } catch {
      return { ok: false }
    }
  }, [])
  return { failure, apply, setFailure }
}

export function ResultError({ messageKey }: { messageKey: string | null }) {
  const t = useTranslate()
  return messageKey && <Notice variant="danger" title={t(messageKey)} />
}

/** What the person types next replaces what was refused, unless they have begun to correct it. */
export function typeAnew(field: HTMLInputElement | null, refused: string): void {
  // The button lost the focus when it was disabled.
  catchFocus(field)
  if (field === document.activeElement && field?.value === refused) field.select()
}
