import { useEffect, useRef } from 'react'
import { useTranslate } from '../../i18n'
import { Button, catchFocus } from '../../kit'

interface EndControlProps {
  label: string
  confirmLabel: string
  confirming: boolean
  onConfirming: (confirming: boolean) => void
  busy: boolean
  onEnd: () => void
  className?: string
}

/** Ends a conversation in two steps. */
export function EndControl({ label, confirmLabel, confirming, onConfirming, busy, onEnd, className }: EndControlProps) {
  const t = useTranslate()
  const frame = useRef<HTMLDivElement>(null)

  // Each step replaces the button that was pressed.
  useEffect(() => {
    const element = frame.current
    return () => catchFocus(element?.querySelector('button'))
  }, [confirming])

  return (
    <div ref={frame} className="flex shrink-0 justify-end gap-1.5">
      {confirming ? (
        <>
          <Button variant="secondary" size="sm" disabled={busy} onClick={() => onConfirming(false)}>
            {t('common.cancel')}
          </Button>
          <Button variant="danger" size="sm" loading={busy} onClick={onEnd}>
            {confirmLabel}
          </Button>
        </>
      ) : (
        <Button variant="ghost" size="sm" onClick={() => onConfirming(true)} className={className}>
          {label}
        </Button>
      )}
    </div>
  )
}
