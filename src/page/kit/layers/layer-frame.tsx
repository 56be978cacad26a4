import { X } from 'lucide-react'
import { type CSSProperties, type ReactNode, type RefObject, useId, useRef } from 'react'
import { createPortal } from 'react-dom'
import { joinClasses } from '../base/classes'
import { focusableElements } from '../base/focus'
import { useOverflow } from '../base/overflow'
import { IconButton } from '../controls/button'
import { type SideRail, useLayerDialog } from './layers'

export interface LayerProps {
  open: boolean
  onClose: () => void
  title: ReactNode
  /** Names the close button. */
  closeLabel: string
  description?: ReactNode
  /** Gets the focus on opening, in place of the first control. */
  initialFocusRef?: RefObject<HTMLElement | null>
  children?: ReactNode
  footer?: ReactNode
}

interface LayerFrameProps extends LayerProps {
  kind: 'modal' | 'drawer'
  headerActions?: ReactNode
  titleHidden?: boolean
  /** Positions the panel in the area beside the rail. */
  layerClass: string
  panelClass: string
  headerClass: string
  titleClass: string
  bodyClass: string
}

export function railStyle({ width, top }: SideRail): CSSProperties {
  return { '--app-sidebar-width': `${width}px`, '--app-sidebar-top': `${top}px` } as CSSProperties
}

export const FADE = 'transition-opacity ease-out starting:opacity-0'
export const fadeTime = (closing: boolean) =>
  closing ? 'opacity-0 duration-(--duration-fast)' : 'duration-(--duration-base)'

/** Shared by dialogs and drawers: the backdrop, and a panel with a header, a scrolling body and a footer. */
export function LayerFrame({ kind, open, onClose, initialFocusRef, footer, children, ...look }: LayerFrameProps) {
  const id = useId()
  const { layer, panel, anchor, mounted, closing, active, rail, onKeyDown } = useLayerDialog(
    open,
    onClose,
    element => initialFocusRef?.current ?? focusableElements(element)[0] ?? element,
  )
  const body = useRef<HTMLDivElement>(null)
  const scrolls = useOverflow(active, body)
  if (!mounted) return null

  const veil = joinClasses('absolute bg-backdrop', FADE, fadeTime(closing))
  const backdrop = kind === 'modal' ? 'data-modal-backdrop' : 'data-drawer-backdrop'
  return (
    <>
      <span ref={anchor} hidden />
      {createPortal(
        <div
          ref={layer}
          {...{ [`data-${kind}-layer`]: '' }}
          style={railStyle(rail)}
          className={joinClasses(
            'fixed inset-y-0 start-(--app-sidebar-width) end-0 z-[calc(var(--z-modal-backdrop)+var(--layer-depth,0))] flex text-text',
            closing && 'pointer-events-none',
            look.layerClass,
          )}
        >
          {rail.element && rail.top > 0 && (
            <div
              {...{ [backdrop]: 'header' }}
              aria-hidden="true"
              onClick={onClose}
              className={joinClasses(
                veil,
                'start-[calc(-1*var(--app-sidebar-width))] top-0 h-(--app-sidebar-top) w-(--app-sidebar-width)',
              )}
            />
          )}
          <div
            {...{ [backdrop]: 'content' }}
            aria-hidden="true"
            onClick={onClose}
            className={joinClasses(veil, 'inset-0')}
          />
          <div
            ref={panel}
            role="dialog"
            // A click on plain text keeps focus in the panel, where Escape and Tab are handled.
            tabIndex={-1}
            aria-modal={rail.element ? undefined : true}
            aria-labelledby={`${id}-title`}
            aria-describedby={look.description ? `${id}-description` : undefined}
            onKeyDown={onKeyDown}
            className={joinClasses(
              'relative z-(--z-modal) flex w-full min-w-0 flex-col overflow-hidden shadow-dialog outline-hidden',
              closing ? 'duration-(--duration-fast) ease-in' : 'duration-(--duration-base) ease-out',
              look.panelClass,
            )}
            data-closing={closing || undefined}
          >
            <header className={joinClasses('flex shrink-0 gap-4', look.headerClass)}>
              <div className="flex min-h-14 min-w-0 flex-1 flex-col justify-center py-4">
                <h2
                  id={`${id}-title`}
                  data-title-hidden={look.titleHidden ? '' : undefined}
                  className={look.titleHidden ? 'sr-only' : look.titleClass}
                >
                  {look.title}
                </h2>
                {look.description && (
                  <p id={`${id}-description`} className="text-sm text-muted">
                    {look.description}
                  </p>
                )}
              </div>
              <div className="flex h-14 shrink-0 items-center gap-1">
                {look.headerActions}
                <IconButton size="sm" label={look.closeLabel} icon={<X />} onClick={onClose} />
              </div>
            </header>
            <div
              ref={body}
              // Without a control of its own, a long text could not be scrolled by keyboard.
              {...(scrolls && { tabIndex: 0, role: 'group', 'aria-labelledby': `${id}-title` })}
              className={joinClasses(
                'min-h-0 flex-1 overflow-y-auto overscroll-contain -outline-offset-2',
                look.bodyClass,
              )}
            >
              {children}
            </div>
            {footer && (
              <footer className="flex shrink-0 flex-wrap items-center justify-end gap-2 border-t px-5 pt-3 pb-[calc(0.75rem+env(safe-area-inset-bottom))]">
                {footer}
              </footer>
            )}
          </div>
        </div>,
        document.body,
      )}
    </>
  )
}
