import { ChevronDown } from 'lucide-react'
import { useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button } from '../../kit'
import { PresenceDot } from '../../messaging/presence'
import { useChat } from '../../messaging/store'
import { usePopup } from '../../messaging/use-popup'
import { presenceLabelKey } from '../../messaging/vocabulary'
import { useCurrentUserId } from '../../session'
import { PresencePicker } from './presence-picker'

/** A button that shows the user's own presence and opens the picker. */
export function PresenceMenu() {
  const t = useTranslate()
  const myId = useCurrentUserId()
  const { presence } = useChat()
  const [open, setOpen] = useState(false)
  const box = useRef<HTMLDivElement>(null)
  const { onKeyDown } = usePopup(box, open, setOpen)
  const status = (myId && presence.get(myId)?.status) || 'available'

  return (
    // oxlint-disable-next-line jsx-a11y/no-static-element-interactions -- catches the keys of the controls inside
    <div ref={box} className="relative" onKeyDown={onKeyDown}>
      <Button
        variant="secondary"
        aria-haspopup="dialog"
        aria-expanded={open}
        leadingIcon={<PresenceDot status={status} />}
        trailingIcon={<ChevronDown aria-hidden="true" />}
        onClick={() => setOpen(!open)}
      >
        {t(presenceLabelKey(status))}
      </Button>
      {open && (
        <div
          role="dialog"
          aria-label={t('meetings.presence.setLabel')}
          className="absolute end-0 top-full z-(--z-popover) mt-1 w-80 rounded-xl bg-surface-float p-3 shadow-float"
        >
          <PresencePicker />
        </div>
      )}
    </div>
  )
}
