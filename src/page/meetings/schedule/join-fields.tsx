import { useTranslate } from '../../i18n'
import { Field, Input, Select } from '../../kit'
import type { LinkProvider } from '../../meetings-common/cloud/links'
import { JOIN_PROVIDERS, joinProviderLabelKey } from '../../meetings-common/vocabulary'
import type { FieldsProps } from './form'
import { HintedCheckbox } from './hinted-checkbox'
import { MeetLinkButton, TeamsLinkButton } from './link-buttons'

const AUTO_LINK_NOTES: Record<LinkProvider, string> = {
  teams: 'meetings.join.autoTeams',
  meet: 'meetings.join.autoMeet',
}

export function JoinFields({ plan, change, errors, autoLink }: FieldsProps & { autoLink: LinkProvider | null }) {
  const t = useTranslate()
  const meeting = {
    subject: plan.subject,
    startsAt: plan.startsAt,
    durationMinutes: plan.duration,
    joinUrl: plan.joinUrl,
  }
  /** A link that comes late replaces no link that the person has typed since, and no other choice of provider. */
  const take = (provider: LinkProvider) => (joinUrl: string) =>
    change(held =>
      held.joinUrl === plan.joinUrl && held.providerChoice === plan.providerChoice
        ? { providerChoice: provider, joinUrl }
        : {},
    )
  return (
    <>
      <Field label={t('meetings.schedule.field.joinProvider')}>
        <Select
          value={plan.provider}
          onChange={event => change({ providerChoice: JOIN_PROVIDERS[event.target.selectedIndex] ?? null })}
        >
          {JOIN_PROVIDERS.map(provider => (
            <option key={provider} value={provider}>
              {t(joinProviderLabelKey(provider))}
            </option>
          ))}
        </Select>
      </Field>
      {plan.provider === 'velto' ? (
        <>
          <p className="text-xs text-muted">{t('meetings.join.veltoNote')}</p>
          <HintedCheckbox
            label={t('meetings.join.everyoneWaits')}
            hint={t('meetings.join.everyoneWaitsHelp')}
            checked={plan.everyoneWaits}
            onChange={everyoneWaits => change({ everyoneWaits })}
          />
        </>
      ) : (
        <>
          {autoLink && <p className="text-xs text-muted">{t(AUTO_LINK_NOTES[autoLink])}</p>}
          <div className="flex flex-wrap items-start gap-2 empty:hidden">
            <TeamsLinkButton {...meeting} onCreated={take('teams')} />
            <MeetLinkButton {...meeting} onCreated={take('meet')} />
          </div>
          <Field
            label={t('meetings.schedule.field.joinUrl')}
            hint={t('meetings.schedule.field.joinUrlHint')}
            error={errors.joinUrl}
          >
            <Input
              type="url"
              dir="ltr"
              placeholder="https://"
              value={plan.joinUrl}
              // Settings that arrive late must not take the field away, and the meeting to another place.
              onChange={event => change({ providerChoice: plan.provider, joinUrl: event.target.value })}
            />
          </Field>
          <p className="text-xs text-muted">{t('meetings.join.weDoNotHost')}</p>
        </>
      )}
    </>
  )
}
