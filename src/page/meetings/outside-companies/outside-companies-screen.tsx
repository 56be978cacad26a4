import { useNavigate } from 'react-router'
import { ExternalChatSection } from '../../chat/outside/section'
import { useTranslate } from '../../i18n'
import { ScreenFrame } from '../../meetings-common/screen-frame'
import { chatRoute } from '../../routes/links'
import { useMeetingsCan } from '../../session'
import { OutsideRegister } from './outside-register'

/** No control leads here: the server's notifications do. */
export function OutsideCompaniesScreen() {
  const t = useTranslate()
  const navigate = useNavigate()
  const mayApprove = useMeetingsCan('externalchat', 'approve')
  return (
    <ScreenFrame
      head={{
        title: t('meetings.chat.pageNavOutside'),
        description: t('meetings.chat.pageOutsideDescription'),
        showClock: false,
      }}
    >
      <ExternalChatSection selectedId={null} onSelect={({ id }) => void navigate(chatRoute('outside', id))} />
      {mayApprove && <OutsideRegister />}
    </ScreenFrame>
  )
}
