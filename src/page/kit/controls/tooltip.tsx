import {
  type FocusEvent,
  type KeyboardEvent,
  type PointerEvent,
  type ReactElement,
  type ReactNode,
  useId,
  useRef,
  useState,
} from 'react'
import { joinClasses } from '../base/classes'
import { Slot } from '../base/slot'

const SIDE = {
  top: 'bottom-[calc(100%+0.5rem)]',
  bottom: 'top-[calc(100%+0.5rem)]',
  start: 'end-[calc(100%+0.5rem)] top-1/2 -translate-y-1/2',
  end: 'start-[calc(100%+0.5rem)] top-1/2 -translate-y-1/2',
}

interface TriggerProps {
  'aria-describedby'?: string
  onFocus?: (event: FocusEvent) => void
  onBlur?: (event: FocusEvent) => void
  onPointerEnter?: (event: PointerEvent) => void
  onPointerLeave?: (event: PointerEvent) => void
  onKeyDown?: (event: KeyboardEvent) => void
}

export interface TooltipProps {
  content: ReactNode
  side?: keyof typeof SIDE
  children: ReactElement<TriggerProps>
}

export function Tooltip({ content, side = 'top', children }: TooltipProps) {
  const id = useId()
  const [shown, setShown] = useState(false)
  const wrapper = useRef<HTMLSpanElement>(null)
  const tip = useRef<HTMLSpanElement>(null)

  const show = () => {
    if (tip.current && wrapper.current && (side === 'top' || side === 'bottom')) {
      tip.current.style.left = `${centredLeft(wrapper.current.getBoundingClientRect(), tip.current.offsetWidth)}px`
    }
    setShown(true)
  }
  const hide = () => setShown(false)

  return (
    <span ref={wrapper} className="relative inline-flex">
      <Slot
        element={children}
        aria-describedby={joinClasses(children.props['aria-describedby'], id)}
        onFocus={show}
        onBlur={hide}
        onPointerEnter={show}
        onPointerLeave={hide}
        onKeyDown={event => {
          if (event.key !== 'Escape' || !shown) return
          event.stopPropagation()
          hide()
        }}
      />
      <span
        ref={tip}
        id={id}
        role="tooltip"
        className={joinClasses(
          'pointer-events-none absolute z-(--z-tooltip) rounded-sm bg-tooltip px-2 py-1 text-xs font-medium whitespace-nowrap text-tooltip-text',
          // Scaled to zero while hidden, or the invisible tooltip could make the page scroll.
          shown
            ? 'opacity-100 transition-opacity duration-(--duration-fast)'
            : 'scale-0 opacity-0 [transition:opacity_var(--duration-fast),scale_0s_var(--duration-fast)]',
          SIDE[side],
        )}
      >
        {content}
      </span>
    </span>
  )
}

/** Over the trigger's middle, but never past the window's edges; measured from the trigger's left. */
function centredLeft(trigger: DOMRect, width: number): number {
  const centred = trigger.left + (trigger.width - width) / 2
  return Math.max(4, Math.min(centred, document.documentElement.clientWidth - width - 4)) - trigger.left
}
