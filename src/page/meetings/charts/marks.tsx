import { joinClasses } from '../../kit'
import { type Tone, TONE_CLASS } from './tones'

export const Dot = ({ tone = 'accent' }: { tone?: Tone }) => (
  <span aria-hidden="true" className={joinClasses('size-2 shrink-0 rounded-full bg-current', TONE_CLASS[tone])} />
)

export const EmptyChart = ({ label, height, className }: { label: string; height: number; className?: string }) => (
  <p
    style={{ minHeight: height }}
    className={joinClasses(
      'flex items-center justify-center rounded-lg border border-dashed px-4 text-center text-muted',
      className,
    )}
  >
    {label}
  </p>
)
