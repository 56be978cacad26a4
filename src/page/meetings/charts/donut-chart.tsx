import { joinClasses } from '../../kit'
import { Dot, EmptyChart } from './marks'
import { RING_LENGTH, RING_RADIUS, ringDashes, totalOf, totalSizeClass } from './shapes'
import { paletteTone, type Tone, TONE_CLASS } from './tones'

const RING = { cx: 70, cy: 70, r: RING_RADIUS }
const SIZE = 148

export interface DonutSegment {
  key: string
  label: string
  value: number
  tone?: Tone
  /** From 0 to 1; shown instead of the value's share of the total. */
  share?: number
}

interface DonutChartProps {
  segments: DonutSegment[]
  label: string
  totalLabel?: string
  formatValue?: (value: number) => string
  formatShare?: (share: number) => string
  emptyLabel?: string
  size?: number
  className?: string
}

const asPercent = (share: number) => `${Math.round(share * 100)}%`

export function DonutChart({
  segments,
  label,
  totalLabel,
  formatValue = String,
  formatShare = asPercent,
  emptyLabel,
  size = SIZE,
  className,
}: DonutChartProps) {
  const values = segments.map(({ value }) => value)
  const total = totalOf(values)
  if (total === 0 && emptyLabel) return <EmptyChart label={emptyLabel} height={SIZE} className={className} />
  const dashes = ringDashes(values)
  const totalText = totalLabel ?? formatValue(total)
  const shareOf = ({ share, value }: DonutSegment) =>
    share !== undefined ? formatShare(share) : total > 0 ? formatShare(value / total) : '—'
  return (
    <div className={joinClasses('flex flex-wrap items-center justify-center gap-x-5 gap-y-2', className)}>
      <div className="grid shrink-0 place-items-center *:[grid-area:1/1]">
        <svg
          role="img"
          aria-label={label}
          viewBox="0 0 140 140"
          width={size}
          height={size}
          fill="none"
          strokeWidth={14}
          className="-rotate-90"
        >
          <circle {...RING} className="stroke-line opacity-50" />
          {segments.map(({ key, tone }, at) => {
            const dash = dashes[at]
            return (
              dash && (
                <circle
                  {...RING}
                  key={key}
                  stroke="currentColor"
                  strokeDasharray={`${dash.length} ${RING_LENGTH}`}
                  strokeDashoffset={-dash.start}
                  className={TONE_CLASS[tone ?? paletteTone(at)]}
                />
              )
            )
          })}
        </svg>
        <div aria-hidden="true" className="grid max-w-22 text-center">
          <b data-donut-total="" dir="ltr" className={joinClasses('leading-6 tabular-nums', totalSizeClass(totalText))}>
            {totalText}
          </b>
          <span data-donut-caption="" className="text-2xs text-muted">
            {label}
          </span>
        </div>
      </div>
      <ul className="flex-[1_1_13rem] text-sm">
        {segments.map((segment, at) => (
          <li key={segment.key} className="flex min-h-6.5 items-center gap-1.5">
            <Dot tone={segment.tone ?? paletteTone(at)} />
            <span data-donut-legend-label="" className="flex-1">
              {segment.label}
            </span>
            <b dir="ltr" className="tabular-nums">
              {formatValue(segment.value)}
            </b>
            <span className="w-11 text-end text-muted tabular-nums">
              <span dir="ltr">{shareOf(segment)}</span>
            </span>
          </li>
        ))}
      </ul>
    </div>
  )
}
