import type { ChatMessage } from '@velto/api-client'
import { useMemo } from 'react'
import { type I18nContext, useI18n } from '../../i18n'

const DAY_MS = 86_400_000
/** The name of a day comes again each year: only these can be today or yesterday. */
const RECENT_MS = 3 * DAY_MS

type DayOf = (message: ChatMessage) => string

/** Names the day of a message, in the zone in which its time is shown; empty without a time. */
export function useDays(): DayOf {
  const { t, format } = useI18n()
  const today = localDay()
  // oxlint-disable-next-line react-hooks/exhaustive-deps -- at midnight today becomes yesterday
  return useMemo(() => nameDays(t, format), [t, format, today])
}

const localDay = () => new Date().toDateString()

export function nameDays(t: I18nContext['t'], format: Pick<I18nContext['format'], 'date'>, now = Date.now()): DayOf {
  const nameOf = (instant: string) => format.date(instant, { weekday: 'long', day: 'numeric', month: 'long' })
  const special = new Map([
    [nameOf(new Date(now - DAY_MS).toISOString()), t('common.yesterday')],
    [nameOf(new Date(now).toISOString()), t('common.today')],
  ])
  const known = new WeakMap<ChatMessage, string>()
  return message => {
    const { createdAt } = message
    if (!createdAt) return ''
    let day = known.get(message)
    if (day === undefined) {
      const name = nameOf(createdAt)
      const isRecent = now - Date.parse(createdAt) < RECENT_MS
      day = (isRecent && special.get(name)) || name
      known.set(message, day)
    }
    return day
  }
}
