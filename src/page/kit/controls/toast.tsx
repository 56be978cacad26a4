import { type ReactNode, createContext, useEffect, useMemo, useRef, useState } from 'react'
import { joinClasses } from '../base/cx'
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

// The oldest toast is nearest the corner.
const TOAST_POSITIONS = {
  'top-end': 'top-4 flex-col',
  'bottom-end': 'bottom-4 flex-col-reverse',
}

export interface ToastProviderProps {
  children?: ReactNode
  dismissLabel: string
  regionLabel: string
  position?: keyof typeof TOAST_POSITIONS
}

export function ToastProvider({ children, dismissLabel, regionLabel, position = 'top-end' }: ToastProviderProps) {
  const [shown, setShown] = useState<ToastMessage[]>([])
  const count = useRef(0)
  const toasts = useMemo<Toasts>(
    () => ({
      show(toast) {
        count.current += 1
        const id = `toast-${count.current}`
        setShown(list => [...list, { ...toast, id }])
        return id
      },
      dismiss: id => setShown(list => list.filter(toast => toast.id !== id)),
    }),
    [],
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
