import { latinDigits } from '@velto/core/latin-digits'
import { formatClock } from '../../dates'

const normalForm = (text: string) => latinDigits(text).trim().toLowerCase()

const TIME = /^(\d{1,2})(?:[:.\sh]?(\d{2}))?\s*(?:([ap])\.?\s*m?\.?)?$/
const FULL_TIME = /^\d{2}[:.\sh]?\d{2}$/

/** "HH:MM" for what a person types as a time, "" for nothing, null for anything else. */
export function parseTypedTime(text: string, requireMinutes = true): string | null {
  const typed = normalForm(text)
  if (!typed) return ''
  const match = TIME.exec(typed)
  if (!match) return null
  const [, hourText, minuteText, half] = match
  if (!minuteText && !half && requireMinutes) return null
  let hour = Number(hourText)
  const minute = Number(minuteText ?? 0)
  if (half) {
    if (hour < 1 || hour > 12) return null
    hour = (hour % 12) + (half === 'p' ? 12 : 0)
  }
  return hour > 23 || minute > 59 ? null : formatClock(hour * 60 + minute)
}

/** Whether nothing can follow: such a text is a time while the person is still typing. */
export function looksLikeFullTime(text: string): boolean {
  return FULL_TIME.test(normalForm(text))
}
