import type { ReactNode } from 'react'
import { useTranslate } from '../../i18n'
import { Button, FailureLine, Modal } from '../../kit'

interface ConfirmationProps {
  open: boolean
  /** Both the dialog's title and what its button does. */
  action: string
  busy: boolean
  error: string
  onClose: () => void
  onConfirm: () => void
  children: ReactNode
}

/** Asks before something that can't be taken back. */
export function Confirmation({ open, action, busy, error, onClose, onConfirm, children }: ConfirmationProps) {
  const t = useTranslate()
  return (
    <Modal
      size="sm"
      open={open}
      onClose={onClose}
      title={action}
      closeLabel={t('common.close')}
      footer={
        <>
          <Button variant="secondary" onClick={onClose}>
            {t('common.cancel')}
          </Button>
          <Button variant="danger" disabled={busy} onClick={onConfirm}>
            {action}
          </Button>
        </>
      }
    >
      <p>{children}</p>
      {error && <FailureLine className="mt-3">{error}</FailureLine>}
    </Modal>
  )
}
