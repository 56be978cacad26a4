import { useQuery } from '@tanstack/react-query'
import { useExternalChatSettings } from '../../chat/outside/queries'
import { useUpdateExternalChatSettings } from '../../chat/outside/writes'
import { useTranslate } from '../../i18n'
import { Notice, SectionCard, Skeleton, Switch } from '../../kit'
import { RetryButton } from '../../meetings-common/states'
import { RetryLine } from '../../messaging/retry-line'
import { registerQuery } from './queries'
import { RegisterTable } from './register-table'

/** For administrators: the company's switch, and who talks to whom. Never what was said. */
export function OutsideRegister() {
  const t = useTranslate()
  const register = useQuery(registerQuery())
  const entries = register.data ?? []
  return (
    <SectionCard level={2} title={t('meetings.externalChat.admin.title')} note={t('meetings.externalChat.admin.note')}>
      <div className="flex flex-col gap-3">
        <CompanySwitch />
        <h3 className="mt-2">{t('meetings.externalChat.admin.registerTitle')}</h3>
        <Notice title={t('meetings.externalChat.admin.noContent.title')}>
          {t('meetings.externalChat.admin.noContent.description')}
        </Notice>
        {register.isPending && <Skeleton variant="rect" />}
        {register.isError && (
          <Notice variant="danger" title={t('meetings.externalChat.admin.loadFailed')}>
            <RetryButton query={register} />
          </Notice>
        )}
        {register.isSuccess && entries.length === 0 && (
          <p className="text-muted">{t('meetings.externalChat.admin.empty')}</p>
        )}
        {entries.length > 0 && <RegisterTable entries={entries} />}
      </div>
    </SectionCard>
  )
}

function CompanySwitch() {
  const t = useTranslate()
  const { isOn, isLoading } = useExternalChatSettings()
  const update = useUpdateExternalChatSettings()
  return (
    <div className="flex flex-col items-start gap-1 rounded-xl border border-line p-3">
      <Switch
        label={t('meetings.externalChat.admin.enableLabel')}
        checked={isOn}
        disabled={isLoading || update.isPending}
        onChange={event => update.mutate(event.target.checked)}
      />
      <p className="text-xs text-muted">{t('meetings.externalChat.admin.enableHint')}</p>
      {update.isError && <RetryLine>{t('meetings.externalChat.admin.saveFailed')}</RetryLine>}
    </div>
  )
}
