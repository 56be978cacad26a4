import { useTranslate } from '../../i18n'
import { Button } from '../../kit'
import { RetryLine } from '../../messaging/retry-line'
import { useMeetingsCan } from '../../session'
import { useUpdateExternalChatSettings } from './writes'

/** Says that the company has outside chat switched off, and lets an administrator switch it on. */
export function SwitchedOff() {
  const t = useTranslate()
  const mayApprove = useMeetingsCan('externalchat', 'approve')
  const update = useUpdateExternalChatSettings()
  return (
    <div className="flex flex-col items-start gap-3">
      <p className="text-muted">{t('meetings.externalChat.disabled')}</p>
      {mayApprove && (
        <Button variant="secondary" size="sm" loading={update.isPending} onClick={() => update.mutate(true)}>
          {t('meetings.externalChat.turnOn')}
        </Button>
      )}
      {update.isError && <RetryLine>{t('meetings.externalChat.admin.saveFailed')}</RetryLine>}
    </div>
  )
}
