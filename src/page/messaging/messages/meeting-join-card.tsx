import { ArrowUpRight, Video } from 'lucide-react'
import { useTranslate } from '../../i18n'
import { ButtonLink } from '../../kit'
import { CardText, CardTile, INVERSE_BUTTON } from './card'
import type { MeetingLink } from './meeting-links'

const JOIN_CARD_LABELS = { teams: 'meetings.chat.joinCard.teams', meet: 'meetings.chat.joinCard.meet' }

export function MeetingJoinCard({ link, inverse }: { link: MeetingLink; inverse: boolean }) {
  const t = useTranslate()
  const label = t(JOIN_CARD_LABELS[link.service])
  const join = t('meetings.chat.joinCard.join')
  return (
    <div className="flex flex-wrap items-center gap-x-3 gap-y-2 py-0.5">
      <div className="flex min-w-0 items-center gap-3">
        {' '}
        <CardTile icon={Video} tone={inverse ? 'inverse' : 'plain'} />
        <CardText
          title={<span className="whitespace-normal">{label}</span>}
          note={t('meetings.chat.joinCard.opensOutside')}
          inverse={inverse}
        />
      </div>
      <ButtonLink
        href={link.href}
        target="_blank"
        rel="noopener noreferrer"
        aria-label={`${join}: ${label}`}
        variant="secondary"
        size="sm"
        trailingIcon={<ArrowUpRight aria-hidden="true" className="rtl:-scale-x-100" />}
        className={`ms-auto ${inverse ? INVERSE_BUTTON : ''}`}
      >
        {join}
      </ButtonLink>
    </div>
  )
}
