import { type PointerEvent, useState } from 'react'
import { joinClasses } from '../../kit'
import { LinePlot, type Series } from './line-plot'
import { Dot, EmptyChart } from './marks'
import { placeOf, showsLabel, type ValueAxis, valueAxis } from './scale'
import { TONE_CLASS } from './tones'

export interface Period {
  key: string
  label: string
  longLabel?: string
}

type Format = (value: number) => string

interface LineChartProps {
  periods: Period[]
  series: Series[]
  label: string
  formatValue?: Format
  formatTick?: Format
  emptyLabel?: string
  integer?: boolean
  marker?: { index: number; label: string }
  height?: number
  className?: string
}

const percent = (fraction: number) => `${fraction * 100}%`

/** Time runs from left to right in every language. Assistive technology reads a table of the numbers instead. */
export function LineChart({
  periods,
  series,
  label,
  formatValue = String,
  formatTick = formatValue,
  emptyLabel,
  integer = false,
  marker,
  height = 200,
  className,
}: LineChartProps) {
  const [picked, setPicked] = useState<number | null>(null)
  const values = series.flatMap(it => it.values)
  const count = periods.length
  if (emptyLabel && (count === 0 || values.every(value => value === 0))) {
    return <EmptyChart label={emptyLabel} height={height} className={className} />
  }
  const axis = valueAxis(values, integer)
  const marked = marker && periods[marker.index] ? marker : undefined

  function pick({ clientX, currentTarget }: PointerEvent) {
    const { left, width } = currentTarget.getBoundingClientRect()
    if (width > 0 && count > 0) setPicked(Math.round(Math.min(1, Math.max(0, (clientX - left) / width)) * (count - 1)))
  }

  return (
    <figure className={joinClasses('relative flex flex-col gap-3', className)}>
      <figcaption className="sr-only">{label}</figcaption>
      {series.length > 1 && (
        <div aria-hidden="true" className="flex gap-4 text-xs text-muted">
          {series.map(it => (
            <span key={it.key} className="flex items-center gap-1.5">
              <Dot tone={it.tone} />
              {it.label}
            </span>
          ))}
        </div>
      )}
      <div
        aria-hidden="true"
        dir="ltr"
        className="grid grid-cols-[2.5rem_minmax(0,1fr)] gap-2 text-2xs text-subtle tabular-nums"
      >
        <div className="relative">
          {axis.ticks.map(tick => (
            <span key={tick} style={{ top: percent(axis.depthOf(tick)) }} className="absolute end-0 -translate-y-1/2">
              {formatTick(tick)}
            </span>
          ))}
        </div>
        <div
          style={{ height }}
          className="relative"
          onPointerMove={pick}
          onPointerDown={pick}
          onPointerLeave={() => setPicked(null)}
        >
          <LinePlot
            series={series}
            periodCount={count}
            axis={axis}
            height={height}
            markedIndex={marked?.index}
            pickedIndex={picked}
          />
          {marked && (
            <span
              data-marker={marked.index}
              style={{ left: percent(placeOf(marked.index, count)) }}
              className="absolute -translate-1/2 rounded-full border border-line-strong bg-surface-raised px-1.75 leading-4.5 font-semibold whitespace-nowrap text-muted"
            >
              {marked.label}
            </span>
          )}
          {picked !== null && (
            <ReadOut index={picked} periods={periods} series={series} axis={axis} formatValue={formatValue} />
          )}
        </div>
        <PeriodLabels periods={periods} />
      </div>
      <NumbersTable label={label} periods={periods} series={series} formatValue={formatValue} />
    </figure>
  )
}

function PeriodLabels({ periods }: { periods: Period[] }) {
  const count = periods.length
  const shiftOf = (at: number) =>
    at === 0 && count > 1 ? '' : at === count - 1 && count > 1 ? '-translate-x-full' : '-translate-x-1/2'
  return (
    <div className="relative col-start-2 h-4">
      {periods.map(
        ({ key, label }, at) =>
          showsLabel(at, count) && (
            <span
              key={key}
              style={{ left: percent(placeOf(at, count)) }}
              className={joinClasses('absolute whitespace-nowrap', shiftOf(at))}
            >
              <bdi>{label}</bdi>
            </span>
          ),
      )}
    </div>
  )
}

interface Numbers {
  periods: Period[]
  series: Series[]
  formatValue: Format
}

function ReadOut({ index, periods, series, axis, formatValue }: Numbers & { index: number; axis: ValueAxis }) {
  const period = periods[index]
  if (!period) return null
  const place = placeOf(index, periods.length)
  return (
    <div style={{ left: percent(place) }} className="pointer-events-none absolute inset-y-0">
      {series.map(({ key, values, tone = 'accent' }) => (
        <span
          key={key}
          style={{ top: percent(axis.depthOf(values[index] ?? 0)) }}
          className={joinClasses(
            'absolute size-2 -translate-1/2 rounded-full bg-current ring-2 ring-surface-raised',
            TONE_CLASS[tone],
          )}
        />
      ))}
      <div
        className={joinClasses(
          'absolute rounded-md bg-surface-float px-2.5 py-2 text-xs whitespace-nowrap text-text shadow-float',
          place > 0.6 ? 'end-3' : 'start-3',
        )}
      >
        <div dir="auto" className="grid gap-0.5">
          <b>{period.longLabel ?? period.label}</b>
          {series.map(({ key, label, values, tone }) => (
            <span key={key} className="flex items-center gap-1.5">
              <Dot tone={tone} />
              <span className="flex-1 pe-2 text-muted">{label}</span>
              <b>{formatValue(values[index] ?? 0)}</b>
            </span>
          ))}
        </div>
      </div>
    </div>
  )
}

// A table ignores the size that `sr-only` gives it, hence the box around it.
const NumbersTable = ({ label, periods, series, formatValue }: Numbers & { label: string }) => (
  <div className="sr-only">
    <table>
      <caption>{label}</caption>
      <thead>
        <tr>
          {/* oxlint-disable-next-line jsx-a11y/control-has-associated-label -- the corner of the table */}
          <td />
          {series.map(it => (
            <th key={it.key} scope="col">
              {it.label}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {periods.map((period, at) => (
          <tr key={period.key}>
            <th scope="row">{period.longLabel ?? period.label}</th>
            {series.map(({ key, values }) => (
              <td key={key}>{formatValue(values[at] ?? 0)}</td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  </div>
)
