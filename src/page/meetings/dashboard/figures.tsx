import type { DashboardDay, DashboardSummary } from '@velto/api-client'
import { useI18n } from '../../i18n'
import { ListFigures, SectionCard } from '../../kit'
import {
  ATTENDEE_RESPONSES,
  JOIN_PROVIDERS,
  joinProviderLabelKey,
  RESPONSE_LABELS,
} from '../../meetings-common/vocabulary'
import { BarChart } from '../charts/bar-chart'
import { DonutChart, type DonutSegment } from '../charts/donut-chart'
import { LineChart } from '../charts/line-chart'
import { Sparkline } from '../charts/sparkline'
import { DashboardRow } from './dashboard-row'
import {
  dayPeriods,
  type FullSummary,
  hoursOf,
  isFull,
  MENTIONS_AT_LEAST,
  PROVIDER_TONES,
  RESPONSE_TONES,
  TODAY_INDEX,
} from './summary'

const FIGURE_LABEL_KEYS = {
  today: 'meetings.dashboard.kpi.today',
  thisWeek: 'meetings.dashboard.kpi.thisWeek',
  awaitingReply: 'meetings.dashboard.kpi.awaitingReply',
  unreadMessages: 'meetings.dashboard.kpi.unreadMessages',
  mentions: 'meetings.dashboard.kpi.mentions',
}

/** The key figures and the charts. Those by day, reply and provider need a full summary. */
export function SummaryFigures({ summary }: { summary: DashboardSummary }) {
  const { t, format } = useI18n()
  const full = isFull(summary) ? summary : null
  const datum = (key: keyof typeof FIGURE_LABEL_KEYS) => ({
    key,
    label: t(FIGURE_LABEL_KEYS[key]),
    value: summary[key],
  })
  const figure = (key: keyof typeof FIGURE_LABEL_KEYS) => ({ ...datum(key), value: format.number(summary[key]) })
  const untilToday = full?.byDay.slice(0, TODAY_INDEX + 1).map(({ meetings }) => meetings)
  const figures = [
    { ...figure('today'), trend: <Sparkline series={untilToday} label={t('meetings.dashboard.chart.daysTitle')} /> },
    figure('thisWeek'),
    figure('awaitingReply'),
    figure('unreadMessages'),
    {
      ...figure('mentions'),
      ...(summary.mentions >= MENTIONS_AT_LEAST && {
        value: t('meetings.dashboard.kpi.atLeast', { count: MENTIONS_AT_LEAST }),
      }),
    },
  ]
  const load = (
    <SectionCard key="load" level={2} title={t('meetings.dashboard.loadTitle')} note={t('meetings.dashboard.loadNote')}>
      <div className="flex h-full items-center justify-center">
        <BarChart
          data={[datum('today'), datum('thisWeek'), datum('awaitingReply')]}
          label={t('meetings.dashboard.loadTitle')}
          formatValue={format.number}
          emptyLabel={t('states.chartEmpty')}
          className="max-w-100"
        />
      </div>
    </SectionCard>
  )
  return (
    <>
      <ListFigures label={t('nav.meetings.dashboard')} figures={figures} className="rounded-t-lg border-t!" />
      <DashboardRow kind="charts" items={[full && <DaysCard key="days" days={full.byDay} />, load]} />
      {full && <Donuts summary={full} />}
    </>
  )
}

function DaysCard({ days }: { days: DashboardDay[] }) {
  const { t, format } = useI18n()
  return (
    <SectionCard
      level={2}
      title={t('meetings.dashboard.chart.daysTitle')}
      note={t('meetings.dashboard.chart.daysNote')}
    >
      <LineChart
        label={t('meetings.dashboard.chart.daysTitle')}
        periods={dayPeriods(days, format)}
        series={[
          {
            key: 'meetings',
            label: t('meetings.dashboard.chart.meetings'),
            values: days.map(day => day.meetings),
            tone: 'accent',
          },
          {
            key: 'hours',
            label: t('meetings.dashboard.chart.hours'),
            values: days.map(day => hoursOf(day.minutes)),
            tone: 'purple',
          },
        ]}
        formatValue={value => format.number(value, { maximumFractionDigits: 1 })}
        formatTick={format.number}
        marker={{ index: TODAY_INDEX, label: t('meetings.dashboard.chart.today') }}
        emptyLabel={t('meetings.dashboard.chart.daysEmpty')}
      />
    </SectionCard>
  )
}

function Donuts({ summary: { responses, providers } }: { summary: FullSummary }) {
  const { t, format } = useI18n()
  const card = (titleKey: string, segments: DonutSegment[]) => (
    <SectionCard key={titleKey} level={2} title={t(titleKey)} note={t('meetings.dashboard.chart.next30Note')}>
      <DonutChart
        segments={segments}
        label={t('meetings.dashboard.chart.meetings')}
        formatValue={format.number}
        formatShare={share => format.percent(share, 0)}
        emptyLabel={t('meetings.dashboard.chart.nothingAhead')}
      />
    </SectionCard>
  )
  const replies = ATTENDEE_RESPONSES.map(key => ({
    key,
    label: t(RESPONSE_LABELS[key]),
    value: responses[key] ?? 0,
    tone: RESPONSE_TONES[key],
  }))
  const places = JOIN_PROVIDERS.map(key => ({
    key,
    label: t(joinProviderLabelKey(key)),
    value: providers[key] ?? 0,
    tone: PROVIDER_TONES[key],
  }))
  return (
    <DashboardRow
      kind="cards"
      items={[
        card('meetings.dashboard.chart.repliesTitle', replies),
        card('meetings.dashboard.chart.providersTitle', places),
      ]}
    />
  )
}
