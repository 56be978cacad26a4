import type { SeriesAnswer } from '@velto/api-client'
import { isMessageKey } from '../../errors'
import { knownText, useI18n } from '../../i18n'
import { Button, Notice } from '../../kit'

interface SeriesResultProps {
  result: SeriesAnswer
  zone: string
  onDismiss: () => void
}

export function SeriesResult({ result, zone, onDismiss }: SeriesResultProps) {
  const skipped = result.skipped ?? []
  const dstAdjusted = result.dstAdjusted ?? []
  const { t, format } = useI18n()
  const movedStart = { hour: '2-digit', minute: '2-digit', timeZoneName: 'short', timeZone: zone } as const
  return (
    <div className="flex flex-col gap-5">
      <Notice
        variant={skipped.length + dstAdjusted.length === 0 ? 'success' : 'warning'}
        title={t('meetings.series.created.title')}
      >
        {t('meetings.series.created.description', { count: result.created })}
      </Notice>
      <Exceptions
        kind="skipped"
        title={t('meetings.series.skipped.title', { count: skipped.length })}
        description={t('meetings.series.skipped.description')}
        days={skipped.map(({ date, reason }) => ({ date, text: isMessageKey(reason) ? knownText(reason, t) : reason }))}
      />
      <Exceptions
        kind="dst"
        title={t('meetings.series.dst.title', { count: dstAdjusted.length })}
        description={t('meetings.series.dst.description')}
        days={dstAdjusted.map(({ date, startsAt }) => ({ date, text: format.date(startsAt, movedStart) }))}
      />
      <Button className="self-start" onClick={onDismiss}>
        {t('meetings.series.done')}
      </Button>
    </div>
  )
}

interface ExceptionsProps {
  kind: 'skipped' | 'dst'
  title: string
  description: string
  days: { date: string; text: string }[]
}

function Exceptions({ kind, title, description, days }: ExceptionsProps) {
  const { format } = useI18n()
  if (days.length === 0) return null
  return (
    <section data-series={kind}>
      <h3 className="font-semibold">{title}</h3>
      <p className="text-xs text-muted">{description}</p>
      <ul className="mt-1 divide-y">
        {days.map(({ date, text }) => (
          <li key={date} className="flex gap-3 py-2">
            <time dateTime={date} className="min-w-32 shrink-0 font-medium tabular-nums">
              {format.date(date, { dateStyle: 'medium', timeZone: 'UTC' })}
            </time>
            <span className="min-w-0 text-muted">{text}</span>
          </li>
        ))}
      </ul>
    </section>
  )
}
