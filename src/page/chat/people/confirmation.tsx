import type { ComponentProps, ReactNode } from 'react'
import { useTranslate } from '../../i18n'
import { Button, Modal } from '../../kit'
import { WriteFailure } from '../../writes/write-failure'

interface ConfirmationProps {
  open: boolean
  /** Both the dialog's title and what its button does. */
  action: string
  busy: boolean
  failure: ComponentProps<typeof WriteFailure>
  onClose: () => void
  onConfirm: () => void
  children: ReactNode
}

/** Asks before something that can't be taken back. */
export function Confirmation({ open, action, busy, failure, onClose, onConfirm, children }: ConfirmationProps) {
  const t = useTranslate()
  return (
    <Modal
      size="sm"
      open={open}
      onClose={onClose}
      title={action}
      closeLabel={t('common.close')}
      cancelLabel={t('common.cancel')}
      footer={
        <Button variant="danger" disabled={busy} onClick={onConfirm}>
          {action}
        </Button>
      }
    >
      <p>{children}</p>
      <WriteFailure {...failure} className="mt-3" />
    </Modal>
  )
}
