import { describeMeetingsError } from '../errors'
import { useTranslate } from '../i18n'
import { FailureLine } from '../kit'

interface WriteFailureProps {
  error: unknown
  fallbackKey: string
  className?: string
}

/** A failed write, beside its control; nothing without an error. Takes the `failure` of `useWrite`. */
export function WriteFailure({ error, fallbackKey, className }: WriteFailureProps) {
  const t = useTranslate()
  return (
    !!error && <FailureLine className={className}>{describeMeetingsError(error, t, fallbackKey).message}</FailureLine>
  )
}
