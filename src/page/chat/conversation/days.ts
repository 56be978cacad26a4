import type { ChatMessage } from '@velto/api-client'
import { useMemo } from 'react'
import { addDays } from '../../dates'
import { useToday } from '../../desktop/clock'
import { type I18nContext, useI18n } from '../../i18n'
import { calendarDay } from '../../messaging/today'

type DayOf = (message: ChatMessage) => string

/** Names the day of a message, in the zone in which its time is shown; empty without a time. */
export function useDays(): DayOf {
  const { t, format, dates } = useI18n()
  const today = useToday(dates.timeZone)
  return useMemo(() => nameDays(t, format, today), [t, format, today])
}

export function nameDays(t: I18nContext['t'], format: Pick<I18nContext['format'], 'date'>, today: string): DayOf {
  const special = new Map([
    [calendarDay(addDays(today, -1), format), t('common.yesterday')],
    [calendarDay(today, format), t('common.today')],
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
