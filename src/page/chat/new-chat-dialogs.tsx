import type { ChatChannel } from '@velto/api-client'
import { type ReactNode, useRef, useState } from 'react'
import { useTranslate } from '../i18n'
import { Modal, PillTabs } from '../kit'
import { useMeetingsCan } from '../session'
import { ExternalInviteComposer } from './outside/invite-composer'
import { useExternalChatSettings } from './outside/queries'
import { SwitchedOff } from './outside/switched-off'
import { NewConversationForm } from './people/new-conversation-form'

interface NewChatDialogProps {
  open: boolean
  onClose: () => void
  onOpened: (channel: ChatChannel) => void
}

export function NewChatDialog(props: NewChatDialogProps) {
  const t = useTranslate()
  const mayInvite = useMeetingsCan('externalchat', 'create')
  const { isOn } = useExternalChatSettings()
  const [tab, setTab] = useState('colleague')
  if (!props.open && tab !== 'colleague') setTab('colleague')
  const title = t('meetings.chat.pageNewChat')
  const tabs = [
    { key: 'colleague', label: t('meetings.chat.pageNewChatColleague') },
    { key: 'outside', label: t('meetings.chat.pageNewChatOutside') },
  ]
  return (
    <ConversationDialog
      {...props}
      title={title}
      startIn="people"
      tabs={
        mayInvite && <PillTabs items={tabs} selectedKey={tab} onSelect={setTab} tabListLabel={title} className="mb-4" />
      }
    >
      {mayInvite && tab === 'outside' && (isOn ? <ExternalInviteComposer onSent={props.onClose} /> : <SwitchedOff />)}
    </ConversationDialog>
  )
}

export function NewGroupDialog(props: NewChatDialogProps) {
  const t = useTranslate()
  return <ConversationDialog {...props} title={t('meetings.chat.newChannel.action')} startIn="channel" />
}

interface ConversationDialogProps extends NewChatDialogProps {
  title: string
  startIn: 'people' | 'channel'
  tabs?: ReactNode
  /** Shown instead of the form and its footer. */
  children?: ReactNode
}

function ConversationDialog({ open, onClose, onOpened, title, startIn, tabs, children }: ConversationDialogProps) {
  const t = useTranslate()
  const [foot, setFoot] = useState<HTMLElement | null>(null)
  const firstField = useRef<HTMLElement>(null)
  return (
    <Modal
      open={open}
      onClose={onClose}
      initialFocusRef={firstField}
      title={title}
      closeLabel={t('common.close')}
      footer={children ? undefined : <div ref={setFoot} />}
    >
      {tabs}
      {children || (
        <div
          ref={form => {
            firstField.current = form?.querySelector<HTMLElement>('select, input') ?? null
          }}
        >
          <NewConversationForm startIn={startIn} onOpened={onOpened} onCancel={onClose} actionsTarget={foot} />
        </div>
      )}
    </Modal>
  )
}
