import { useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button, Modal } from '../../kit'
import { ignoreFailure } from '../../log'

export const LAW_EXPLAINED_KEY = 'velto.notes.lawExplained.v1'

function isLawExplained(): boolean {
  try {
    return localStorage.getItem(LAW_EXPLAINED_KEY) === '1'
  } catch {
    return false
  }
}

function markLawExplained(): void {
  try {
    localStorage.setItem(LAW_EXPLAINED_KEY, '1')
  } catch (error) {
    ignoreFailure('remembering the agreement to record')(error)
  }
}

/** Puts the rules of recording before `begin`, once on each device. `telling` says who tells the others. */
export function useLawConsent(begin: () => void, telling: string) {
  const t = useTranslate()
  const [open, setOpen] = useState(false)
  const close = () => setOpen(false)

  function agree() {
    // The dialog is still there while it fades, and a double click would reach it twice.
    if (!open) return
    markLawExplained()
    close()
    begin()
  }

  return {
    askAndBegin: () => (isLawExplained() ? begin() : setOpen(true)),
    dialog: (
      <Modal
        open={open}
        onClose={close}
        title={t('meetings.notes.law.title')}
        closeLabel={t('meetings.notes.close')}
        cancelLabel={t('meetings.notes.cancel')}
        footer={<Button onClick={agree}>{t('meetings.notes.law.agree')}</Button>}
      >
        <div className="space-y-3">
          <p>{t('meetings.notes.law.body1')}</p>
          <p>{telling}</p>
          <p>{t('meetings.notes.law.body3')}</p>
        </div>
      </Modal>
    ),
  }
}
