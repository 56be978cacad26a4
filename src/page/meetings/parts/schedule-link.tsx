import { Plus } from 'lucide-react'
import { Link } from 'react-router'
import { useTranslate } from '../../i18n'
import { ButtonLink, type ButtonLinkProps } from '../../kit'
import { schedulePath } from '../../routes/links'
import { useMeetingsCan } from '../../session'

/** A page's main action, for those who may schedule. */
export function ScheduleLink(props: ButtonLinkProps) {
  const t = useTranslate()
  if (!useMeetingsCan('meetings', 'create')) return null
  return (
    <ButtonLink {...props} as={Link} to={schedulePath()} leadingIcon={<Plus aria-hidden="true" />}>
      {t('meetings.page.scheduleNew')}
    </ButtonLink>
  )
}
