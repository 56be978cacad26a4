import { joinClasses } from '../../kit'
import { sparklinePath } from './paths'
import { type Tone, TONE_CLASS } from './tones'

export function Sparkline({ series, tone = 'accent', label }: { series?: number[]; tone?: Tone; label: string }) {
  const path = sparklinePath(series)
  if (!path) return null
  return (
    <svg
      role="img"
      aria-label={label}
      viewBox="0 0 200 48"
      preserveAspectRatio="none"
      className={joinClasses('mt-0.5 h-5 w-full overflow-visible', TONE_CLASS[tone])}
    >
      <path
        d={path}
        fill="none"
        stroke="currentColor"
        strokeWidth={1.5}
        strokeLinecap="round"
        strokeLinejoin="round"
        vectorEffect="non-scaling-stroke"
      />
    </svg>
  )
}
