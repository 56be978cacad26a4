import { type Dispatch, type ReactNode, type SetStateAction, createContext, useEffect, useMemo, useState } from 'react'
import { joinClasses } from '../base/classes'
import { PartBoundary } from '../layout/part-boundary'
import { Notice } from './notice'

export interface ToastMessage {
  id: string
  variant: 'success' | 'warning' | 'danger' | 'info'
  title: ReactNode
  description?: ReactNode
  /** Milliseconds on screen; 0 keeps the toast until it is dismissed. */
  duration?: number
}

export interface Toasts {
  show: (toast: Omit<ToastMessage, 'id'>) => string
  dismiss: (id: string) => void
}

export const ToastContext = createContext<Toasts | null>(null)

// The oldest toast is nearest the corner. At the top they begin below the heads of drawers, of a call's panels and of
// tall dialogs, whose Close button a toast that stays would cover. On a screen that no layer covers they begin lower:
// below its head, its filters and the banners that lead into a call.
const TOAST_POSITIONS = {
  'top-end': 'top-28 in-[body:has([data-layer-covered]:not([inert]))]:top-44 flex-col',
  'bottom-end': 'bottom-4 flex-col-reverse',
}

export type ToastList = [ToastMessage[], Dispatch<SetStateAction<ToastMessage[]>>]

export interface ToastProviderProps {
  children?: ReactNode
  /** Its owner's `useState`, for toasts that outlast the provider. */
  list?: ToastList
  dismissLabel: string
  regionLabel: string
  position?: keyof typeof TOAST_POSITIONS
}

let count = 0

export function ToastProvider({ children, list, dismissLabel, regionLabel, position = 'top-end' }: ToastProviderProps) {
  const own: ToastList = useState<ToastMessage[]>([])
  const [shown, setShown] = list ?? own
  const toasts = useMemo<Toasts>(
    () => ({
      show(toast) {
        count += 1
        const id = `toast-${count}`
        setShown(list => [...list, { ...toast, id }])
        return id
      },
      dismiss: id => setShown(list => list.filter(toast => toast.id !== id)),
    }),
    [setShown],
  )
  return (
    <ToastContext value={toasts}>
      {children}
      <section
        data-above-layers=""
        aria-live="polite"
        aria-atomic="false"
        aria-label={regionLabel}
        className={joinClasses(
          'fixed end-4 z-(--z-toast) flex w-96 max-w-[calc(100vw-2rem)] gap-2',
          TOAST_POSITIONS[position],
        )}
      >
        {shown.map(toast => (
          <PartBoundary key={toast.id} onFailure={() => toasts.dismiss(toast.id)}>
            <Toast toast={toast} onDismiss={toasts.dismiss} dismissLabel={dismissLabel} />
          </PartBoundary>
        ))}
      </section>
    </ToastContext>
  )
}

export interface ToastProps {
  toast: ToastMessage
  onDismiss: (id: string) => void
  dismissLabel: string
}

export function Toast({ toast, onDismiss, dismissLabel }: ToastProps) {
  const { id, variant, title, description, duration = 5000 } = toast
  useEffect(() => {
    if (duration <= 0) return
    const timer = setTimeout(() => onDismiss(id), duration)
    return () => clearTimeout(timer)
  }, [duration, onDismiss, id])
  return (
    <Notice
      // The surrounding live region already announces the toast.
      role={undefined}
      variant={variant}
      title={title}
      dismissLabel={dismissLabel}
      onDismiss={() => onDismiss(id)}
      className="max-w-96 shadow-float transition-[opacity,translate] duration-(--duration-base) starting:-translate-y-1 starting:opacity-0"
    >
      {description}
    </Notice>
  )
}
