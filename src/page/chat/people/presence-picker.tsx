import type { ChosenPresence } from '@velto/api-client'
import { wholeCharacters } from '@velto/core/cut-text'
import { useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button, FailureLine, Input, Select } from '../../kit'
import { PresenceDot } from '../../messaging/presence'
import { useChat } from '../../messaging/store'
import { presenceLabelKey } from '../../messaging/vocabulary'
import { useCurrentUserId, useMeetingsCan } from '../../session'
import { useWrite } from '../../writes/use-write'

const PRESENCE_STATUSES = ['available', 'busy', 'away', 'do_not_disturb'] as const satisfies ChosenPresence[]
const MAX_PRESENCE_MESSAGE = 190

const isPresenceStatus = (value: string): value is ChosenPresence => PRESENCE_STATUSES.some(known => known === value)

/** Sets how the person appears to colleagues. */
export function PresencePicker() {
  const t = useTranslate()
  const myId = useCurrentUserId()
  const { presence, setPresence } = useChat()
  const canSet = useMeetingsCan('presence', 'update')
  const [edited, setEdited] = useState<string | null>(null)
  const own = myId ? presence.get(myId) : undefined
  const chosen = own?.chosen ?? 'available'
  const message = edited ?? own?.statusMessage ?? ''
  const save = useWrite('meetings.presence.failed', async (status: ChosenPresence) => {
    await setPresence({ status, message: wholeCharacters(message, MAX_PRESENCE_MESSAGE) })
    setEdited(null)
  })

  if (!canSet) {
    return own ? (
      <p className="flex items-center gap-2 text-sm">
        <PresenceDot status={own.status} />
        {t(presenceLabelKey(own.status))}
      </p>
    ) : null
  }
  const derived = own?.inCall
    ? 'meetings.presence.derivedInCall'
    : own?.inMeeting && 'meetings.presence.derivedInMeeting'
  return (
    <div className="flex flex-col gap-2">
      <div className="flex items-center gap-2.5">
        <PresenceDot status={own?.status ?? 'offline'} className="shrink-0" />
        <Select
          aria-label={t('meetings.presence.setLabel')}
          value={chosen}
          disabled={save.isPending}
          onChange={({ target: { value } }) => isPresenceStatus(value) && save.mutate(value)}
          className="flex-1"
        >
          {PRESENCE_STATUSES.map(status => (
            <option key={status} value={status}>
              {t(presenceLabelKey(status))}
            </option>
          ))}
        </Select>
      </div>
      <div className="flex gap-2">
        <Input
          aria-label={t('meetings.presence.messageLabel')}
          placeholder={t('meetings.presence.messagePlaceholder')}
          maxLength={MAX_PRESENCE_MESSAGE}
          value={message}
          disabled={save.isPending}
          onChange={event => setEdited(event.target.value)}
          className="flex-1"
        />
        {edited !== null && (
          <Button loading={save.isPending} onClick={() => save.mutate(chosen)}>
            {t('common.save')}
          </Button>
        )}
      </div>
      {derived && <p className="text-xs text-muted">{t(derived)}</p>}
      {save.isError && <FailureLine>{t('meetings.presence.failed')}</FailureLine>}
    </div>
  )
}
