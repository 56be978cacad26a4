import type { ReactNode } from 'react'
import { isHostRefusal } from '../api'
import { apiErrorMessage } from '../errors'
import { useI18n } from '../i18n'
import { Notice } from '../kit'

interface FailureNoticeProps {
  error: unknown
  /** What the person can do about it. */
  children?: ReactNode
}

/** Renders nothing without an error. */
export function FailureNotice({ error, children }: FailureNoticeProps) {
  const { t, has } = useI18n()
  if (!error) return null
  return (
    <Notice variant="danger" title={apiErrorMessage(error, t, has)}>
      {isHostRefusal(error) && <bdi lang="en">{error.message}</bdi>}
      {children}
    </Notice>
  )
}
