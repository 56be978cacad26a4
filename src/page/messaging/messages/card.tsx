import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { joinClasses } from '../../kit'

/** A bubble's outline; the corner at its author's side is sharp. */
export const bubbleShape = (own: boolean): string => `rounded-bubble ${own ? 'rounded-ee-xs' : 'rounded-ss-xs'}`

/** On a wide screen, lines stay short enough to be read. */
export const BUBBLE_WIDTH = 'max-w-[min(78%,46rem)]'

/** A bubble's padding and colours; left out for content without a frame, such as images. */
export const bubbleFrame = (own: boolean): string =>
  `px-3 py-1.75 ${own ? 'bg-bubble-own text-bubble-own-text' : 'bg-bubble'}`

/** A button on the accent colour of the person's own bubble. */
export const INVERSE_BUTTON = 'border-transparent! bg-bubble-own-inset! text-bubble-own-text!'

const TILE_TONE = {
  plain: 'bg-surface-raised text-muted inset-ring inset-ring-line',
  inverse: 'bg-bubble-own-inset text-bubble-own-text',
  success: 'bg-success text-success-text',
  danger: 'bg-danger text-danger-text',
}

interface CardTileProps {
  icon: LucideIcon
  tone?: keyof typeof TILE_TONE
  small?: boolean
}

/** The icon that leads a card inside a conversation: a file, a voice note, a call, a meeting. */
export function CardTile({ icon: Icon, tone = 'plain', small = false }: CardTileProps) {
  return (
    <span
      aria-hidden="true"
      className={joinClasses(
        'inline-flex shrink-0 items-center justify-center rounded-md',
        small ? 'size-7 [&>svg]:size-4' : 'size-9 [&>svg]:size-4.5',
        TILE_TONE[tone],
      )}
    >
      <Icon />
    </span>
  )
}

interface CardTextProps {
  title: ReactNode
  note?: ReactNode
  inverse?: boolean
  small?: boolean
}

/** The card's two lines. Each truncates in its own direction, even a Latin name in a right-to-left page. */
export function CardText({ title, note, inverse = false, small = false }: CardTextProps) {
  return (
    <span className="flex min-w-0 flex-col items-start text-start">
      <span
        dir="auto"
        className={joinClasses(
          'max-w-full overflow-x-clip leading-(--leading-sm) font-medium text-ellipsis whitespace-nowrap',
          small && 'text-sm',
        )}
      >
        {title}
      </span>{' '}
      {note && (
        <span className={joinClasses('text-xs tabular-nums', inverse ? 'text-bubble-own-muted' : 'text-muted')}>
          {note}
        </span>
      )}
    </span>
  )
}

/** The row of a call's record. The keyboard reaches it as it does a message. */
export const CallRow = ({ id, children }: { id: string; children: ReactNode }) => (
  <article
    tabIndex={-1}
    data-message={id}
    className="flex justify-center pt-3.5 outline-hidden focus-visible:*:shadow-focus"
  >
    {children}
  </article>
)
