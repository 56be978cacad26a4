import { useId } from 'react'
import { monotonePath } from './paths'
import { placeOf, type ValueAxis } from './scale'
import { type Tone, TONE_CLASS } from './tones'

const WIDTH = 1000

export interface Series {
  key: string
  label: string
  /** One for each period. */
  values: number[]
  tone?: Tone
}

interface LinePlotProps {
  series: Series[]
  periodCount: number
  axis: ValueAxis
  height: number
  markedIndex: number | undefined
  pickedIndex: number | null
}

/** The rules, areas and curves of a line chart, stretched to its box. Texts and dots lie over it, unstretched. */
export function LinePlot({ series, periodCount, axis, height, markedIndex, pickedIndex }: LinePlotProps) {
  const chartId = useId()
  const xOf = (index: number) => placeOf(index, periodCount) * WIDTH
  const yOf = (value: number) => axis.depthOf(value) * height
  const upright = (index: number) => ({ x1: xOf(index), x2: xOf(index), y1: 0, y2: height })
  return (
    <svg
      viewBox={`0 0 ${WIDTH} ${height}`}
      preserveAspectRatio="none"
      fill="none"
      className="absolute size-full overflow-visible **:[vector-effect:non-scaling-stroke]"
    >
      {axis.ticks.map(tick => (
        <line
          key={tick}
          x2={WIDTH}
          y1={yOf(tick)}
          y2={yOf(tick)}
          {...(tick === 0
            ? { strokeWidth: 1.5, className: 'stroke-line-strong' }
            : { strokeDasharray: '4 6', className: 'stroke-line' })}
        />
      ))}
      {series.map(({ key, values, tone = 'accent' }) => {
        const curve = monotonePath(values.map((value, at) => ({ x: xOf(at), y: yOf(value) })))
        const gradientId = `${chartId}-${key}`
        return (
          <g key={key} className={TONE_CLASS[tone]}>
            <linearGradient id={gradientId} x2={0} y2={1}>
              <stop stopColor="currentColor" stopOpacity={0.26} />
              <stop offset={1} stopColor="currentColor" stopOpacity={0} />
            </linearGradient>
            {values.length > 1 && (
              <path
                d={`${curve} L${xOf(periodCount - 1)},${yOf(0)} L${xOf(0)},${yOf(0)} Z`}
                fill={`url(#${gradientId})`}
              />
            )}
            <path d={curve} stroke="currentColor" strokeWidth={2.5} strokeLinecap="round" strokeLinejoin="round" />
          </g>
        )
      })}
      {markedIndex !== undefined && <line {...upright(markedIndex)} strokeDasharray="3 4" className="stroke-subtle" />}
      {pickedIndex !== null && <line {...upright(pickedIndex)} className="stroke-line-strong" />}
    </svg>
  )
}
