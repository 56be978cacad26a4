import type { ChatMessage } from '@velto/api-client'
import { useMemo } from 'react'
import { type I18nContext, useI18n } from '../../i18n'
import { calendarDay, daysAgo, useToday } from '../../messaging/today'

type DayOf = (message: ChatMessage) => string

/** Names the day of a message, in the zone in which its time is shown; empty without a time. */
export function useDays(): DayOf {
  const { t, format } = useI18n()
  const today = useToday()
  return useMemo(() => nameDays(t, format, today), [t, format, today])
}

function nameDays(t: I18nContext['t'], format: I18nContext['format'], today: string): DayOf {
  const special = new Map([
    [calendarDay(daysAgo(1), format), t('common.yesterday')],
    [today, t('common.today')],
  ])
  const known = new WeakMap<ChatMessage, string>()
  return message => {
    const { createdAt } = message
    if (!createdAt) return ''
    let day = known.get(message)
    if (day === undefined) {
      day =
        special.get(calendarDay(createdAt, format)) ??
        format.date(createdAt, { weekday: 'long', day: 'numeric', month: 'long' })
      known.set(message, day)
    }
    return day
  }
}
