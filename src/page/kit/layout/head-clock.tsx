import { formatDate } from '@velto/i18n'
import { useNow } from '../../desktop/clock'
import { type DateSettings, useOptionalDateSettings } from '../date-fields/date-settings'

export function clockLineParts(
  now: Date,
  settings: Pick<DateSettings, 'format' | 'calendar' | 'locale'> | null,
  locale?: string,
): { date: string; time: string } {
  const language = locale || settings?.locale || document.documentElement.lang || undefined
  const time = new Intl.DateTimeFormat(language, { hour: '2-digit', minute: '2-digit' }).format(now)
  if (settings && (settings.format !== null || settings.calendar !== 'gregory')) {
    const weekday = new Intl.DateTimeFormat(language, { weekday: 'long' }).format(now)
    const { format, calendar } = settings
    return { date: `${weekday} ${formatDate(now, { format, calendar, locale: language })}`, time }
  }
  const long = { weekday: 'long', year: 'numeric', month: 'long', day: 'numeric' } as const
  return { date: new Intl.DateTimeFormat(language, long).format(now), time }
}

export function HeadClock({ locale }: { locale?: string }) {
  const now = new Date(useNow())
  const { date, time } = clockLineParts(now, useOptionalDateSettings(), locale)
  return (
    <p className="mt-0.5 flex gap-2 compact:hidden">
      {date}
      <span aria-hidden="true">•</span>
      <time dateTime={now.toISOString()} className="font-bold text-accent tabular-nums">
        {time}
      </time>
    </p>
  )
}
