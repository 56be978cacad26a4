import { isDocumentRtl, joinClasses } from '../../kit'
import { barHeight, labelLines } from './shapes'
import { type Tone, TONE_CLASS } from './tones'

const WIDTH = 300
const MARGIN = 20

interface BarChartProps {
  data: { key: string; label: string; value: number }[]
  tone?: Tone
  formatValue?: (value: number) => string
  label: string
  emptyLabel?: string
  height?: number
  className?: string
}

export function BarChart({
  data,
  tone = 'accent',
  formatValue = String,
  label,
  emptyLabel,
  height = 150,
  className,
}: BarChartProps) {
  const highest = Math.max(0, ...data.map(({ value }) => value))
  if (highest === 0 && emptyLabel)
    return <p className={joinClasses('py-6 text-center text-muted', className)}>{emptyLabel}</p>
  const baseline = height - 24
  const slot = (WIDTH - 2 * MARGIN) / data.length
  return (
    <svg
      role="img"
      aria-label={label}
      viewBox={`0 0 ${WIDTH} ${height}`}
      fill="currentColor"
      fontSize={9}
      textAnchor="middle"
      className={joinClasses('w-full overflow-visible', TONE_CLASS[tone], className)}
    >
      <line x1={MARGIN} x2={WIDTH - MARGIN} y1={baseline} y2={baseline} className="stroke-line-strong" />
      {(isDocumentRtl() ? data.toReversed() : data).map(({ key, label: category, value }, at) => {
        const middle = MARGIN + (at + 0.5) * slot
        const tall = barHeight(value, highest, baseline - 16)
        return (
          <g key={key}>
            {tall > 0 && (
              <>
                <rect
                  x={middle - slot / 4}
                  y={baseline - tall}
                  width={slot / 2}
                  height={tall}
                  rx={3}
                  className="transition-[y,height] duration-(--duration-chart) ease-standard"
                />
                <text x={middle} y={baseline - tall - 3} className="font-bold">
                  {formatValue(value)}
                </text>
              </>
            )}
            {labelLines(category, slot).map((line, row) => (
              <text key={line} x={middle} y={baseline + 13 + row * 10} className="fill-subtle">
                {line}
              </text>
            ))}
          </g>
        )
      })}
    </svg>
  )
}
