import type { ComponentProps } from 'react'
import { createPortal } from 'react-dom'
import { joinClasses } from '../base/classes'
import { useLayerDialog } from './layers'

export interface StageLayerProps extends ComponentProps<'div'> {
  label: string
  /** Without it, Escape does nothing. */
  onEscape?: () => void
}

/**
 * A dark dialog over the whole window, the rail included. Dialogs opened from inside it lie above it, all others
 * wait beneath it. Tab is not trapped: all else is inert but the pop-ups, which must stay within reach.
 */
export function StageLayer({ label, onEscape, className, ...rest }: StageLayerProps) {
  const { layer, panel, anchor, onKeyDown } = useLayerDialog(
    true,
    () => onEscape?.(),
    element => element.querySelector<HTMLElement>('[data-initial-focus]') ?? element,
    () => false,
  )
  return (
    <>
      <span ref={anchor} hidden data-stage="" data-density="compact" />
      {createPortal(
        <div
          ref={layer}
          data-modal-layer=""
          data-stage-layer=""
          className="fixed inset-0 z-[calc(var(--z-modal-backdrop)+var(--layer-depth,0))]"
        >
          <div
            {...rest}
            ref={panel}
            role="dialog"
            aria-modal="true"
            aria-label={label}
            tabIndex={-1}
            onKeyDown={onKeyDown}
            className={joinClasses('size-full bg-stage text-stage-text outline-hidden', className)}
          />
        </div>,
        document.body,
      )}
    </>
  )
}
