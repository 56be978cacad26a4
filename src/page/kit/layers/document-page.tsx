import { ArrowLeft } from 'lucide-react'
import {
  type CSSProperties,
  type ReactNode,
  type RefObject,
  createContext,
  useCallback,
  useContext,
  useEffect,
  useId,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { createPortal } from 'react-dom'
import { joinClasses } from '../base/classes'
import { hasNonPageLayer } from '../base/layer-stack'
import { Button } from '../controls/button'
import { FADE, fadeTime, type LayerProps, railStyle } from './layer-frame'
import { useDocumentPageHost, useLayerDialog } from './layers'

/** The open document pages and their titles, in the order they opened. */
export const DOCUMENT_PAGE_TITLES: { layer: Element; title: string }[] = []

export interface DocumentPageShell {
  /** Reports the open page's title to the shell; the returned function withdraws it. */
  announceTitle?: (title: string) => () => void
  /** Builds the back button's label from the title of the page beneath. */
  backLabel?: (previousTitle: string | undefined) => string
}

export const DocumentPageShellContext = createContext<DocumentPageShell | null>(null)

export interface DocumentPaper {
  element: HTMLElement | null
  /** Shows the aside until the function that it returns is called. */
  register: () => () => void
}

/** Lets the content of the paper put something beside it. */
export const DocumentPaperContext = createContext<DocumentPaper | null>(null)

export interface DocumentPageProps extends LayerProps {
  title: string
  headerActions?: ReactNode
  titleHidden?: boolean
}

const hasHost = () => document.querySelector('[data-document-page-host]') !== null
/** Focus is not trapped inside a page host, where the rest of the screen stays usable. */
const trapsTab = () => !hasHost()

const WIDTH = 'mx-auto w-full max-w-[var(--page-max-width,110rem)] px-(--page-padding)'

export function DocumentPage({
  open,
  onClose,
  title,
  closeLabel,
  description,
  initialFocusRef,
  children,
  footer,
  headerActions,
  titleHidden = false,
}: DocumentPageProps) {
  const id = useId()
  const heading = useRef<HTMLHeadingElement>(null)
  const { layer, panel, anchor, mounted, closing, active, rail, onKeyDown } = useLayerDialog(
    open,
    onClose,
    () => initialFocusRef?.current ?? heading.current,
    trapsTab,
  )
  const host = useDocumentPageHost(active)
  const overDialog = useOpenedOverDialog(active)
  const backLabel = useTitleStack(active, layer, title, closeLabel)
  const { paper, setAside, asideShown } = useAside()
  if (!mounted) return null

  const hosted = hasHost() && !overDialog
  const depth = 'var(--layer-depth, 0)'
  const style: CSSProperties = {
    ...railStyle(rail),
    ...host,
    zIndex: hosted ? `calc(var(--z-sticky) - 1 + ${depth})` : `calc(var(--z-modal-backdrop) + ${depth})`,
  }
  return (
    <>
      <span ref={anchor} hidden />
      {createPortal(
        <div
          ref={layer}
          data-drawer-layer=""
          data-document-page=""
          data-layer-covers="host"
          style={style}
          className={joinClasses(
            'fixed text-text',
            !host && 'inset-y-0 start-(--app-sidebar-width) end-0',
            closing && 'pointer-events-none',
          )}
        >
          <div
            ref={panel}
            role="dialog"
            tabIndex={-1}
            aria-modal={rail.element || hasHost() ? undefined : true}
            aria-labelledby={`${id}-title`}
            aria-describedby={description ? `${id}-description` : undefined}
            onKeyDown={onKeyDown}
            className={joinClasses('flex h-full flex-col bg-surface outline-hidden', FADE, fadeTime(closing))}
          >
            <div data-document-page-scroll="" className="min-h-0 flex-1 overflow-y-auto overscroll-contain">
              <div className="sticky top-0 z-1 border-b bg-surface-raised print:hidden">
                <div className={joinClasses(WIDTH, 'flex min-h-14 flex-wrap items-center gap-x-4 gap-y-2 py-2')}>
                  <Button
                    variant="ghost"
                    size="sm"
                    data-document-page-back=""
                    leadingIcon={<ArrowLeft aria-hidden="true" className="rtl:-scale-x-100" />}
                    onClick={onClose}
                  >
                    {backLabel}
                  </Button>
                  <div className="min-w-0 flex-[1_1_12rem]">
                    <h1
                      ref={heading}
                      id={`${id}-title`}
                      tabIndex={-1}
                      data-title-hidden={titleHidden ? '' : undefined}
                      className={titleHidden ? 'sr-only' : 'text-lg tracking-(--tracking-tight) outline-hidden'}
                    >
                      {title}
                    </h1>
                    {description && (
                      <p id={`${id}-description`} className="text-sm text-muted">
                        {description}
                      </p>
                    )}
                  </div>
                  {headerActions && <div className="ms-auto flex flex-wrap justify-end gap-2">{headerActions}</div>}
                </div>
              </div>
              <div
                className={joinClasses(
                  WIDTH,
                  'grid gap-4 py-6',
                  asideShown && 'xl:grid-cols-[minmax(0,1fr)_22rem] 2xl:grid-cols-[minmax(0,1fr)_26rem]',
                )}
              >
                <article data-document-paper="" className="min-w-0 rounded-xl bg-surface-raised p-6 shadow-paper">
                  <DocumentPaperContext value={paper}>{children}</DocumentPaperContext>
                </article>
                <aside ref={setAside} data-document-aside="" aria-label={title} hidden={!asideShown} />
              </div>
            </div>
            {footer && (
              <div
                data-document-page-bar=""
                className="flex flex-wrap justify-end gap-2 border-t bg-surface-raised px-(--page-padding) pt-3 pb-[calc(0.75rem+env(safe-area-inset-bottom))] print:hidden"
              >
                {footer}
              </div>
            )}
          </div>
        </div>,
        document.body,
      )}
    </>
  )
}

/** Whether a dialog or drawer was open when this page opened; if so, the page renders above it, not in the host. */
function useOpenedOverDialog(active: boolean): boolean {
  const [over, setOver] = useState(false)
  useLayoutEffect(() => {
    // oxlint-disable-next-line react/set-state-in-effect -- the stack is only right once every closing layer has left it
    if (active) setOver(hasNonPageLayer())
  }, [active])
  return over
}

function useTitleStack(
  active: boolean,
  layer: RefObject<HTMLElement | null>,
  title: string,
  closeLabel: string,
): string {
  const shell = useContext(DocumentPageShellContext)
  const [previous, setPrevious] = useState<string>()
  useLayoutEffect(() => {
    if (!active || !layer.current) return
    const entry = { layer: layer.current, title }
    // oxlint-disable-next-line react/set-state-in-effect -- as above, for the pages
    setPrevious(DOCUMENT_PAGE_TITLES.at(-1)?.title)
    DOCUMENT_PAGE_TITLES.push(entry)
    return () => void DOCUMENT_PAGE_TITLES.splice(DOCUMENT_PAGE_TITLES.indexOf(entry), 1)
  }, [active, layer, title])

  const announce = shell?.announceTitle
  useEffect(() => {
    if (active && title.trim()) return announce?.(title)
  }, [active, announce, title])
  return shell?.backLabel?.(previous) ?? closeLabel
}

function useAside() {
  const [element, setAside] = useState<HTMLElement | null>(null)
  const [users, setUsers] = useState(0)
  const register = useCallback(() => {
    setUsers(count => count + 1)
    return () => setUsers(count => count - 1)
  }, [])
  const paper = useMemo(() => ({ element, register }), [element, register])
  return { paper, setAside, asideShown: users > 0 }
}
