import type { ChannelMember, ChatChannel } from '@velto/api-client'
import { ArrowLeft } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { describeMeetingsError } from '../../errors'
import { useTranslate } from '../../i18n'
import { Avatar, Badge, Button, Modal, Notice, Skeleton, StatusBadge } from '../../kit'
import { useCurrentUserId } from '../../session'
import { workplaceLine } from '../presence-lines'
import { useChat } from '../store'
import { channelMembersClient, nextOwnerOnLeave, useChannelMembers } from './members'
import { PeoplePicker } from './people-picker'

interface ChannelMembersProps {
  channel: ChatChannel
  onBack: () => void
}

/** Who is in a conversation, and for its owners the way to change that. */
export function ChannelMembers({ channel, onBack }: ChannelMembersProps) {
  const t = useTranslate()
  const myId = useCurrentUserId()
  const { refreshChannels } = useChat()
  const { members, isLoading, failed, refresh } = useChannelMembers(channel.id, true)
  const [chosen, setChosen] = useState<string[]>([])
  const [busy, setBusy] = useState(false)
  const [error, setError] = useState('')
  const [removing, setRemoving] = useState<ChannelMember | null>(null)
  const [leaving, setLeaving] = useState(false)
  const me = members.find(({ userId }) => userId === myId)
  const isOwner = me?.role === 'owner'
  const isMember = (id: string) => members.some(({ userId }) => userId === id)
  const nextOwner = nextOwnerOnLeave(members, myId)

  async function change(write: () => Promise<void>, failureKey: string) {
    setBusy(true)
    setError('')
    try {
      await write()
    } catch (refusal) {
      setError(describeMeetingsError(refusal, t, failureKey).message)
    } finally {
      setBusy(false)
      refreshChannels().catch(() => undefined)
    }
  }

  function begin(ask: () => void) {
    setError('')
    ask()
  }

  const add = () =>
    change(async () => {
      try {
        for (const userId of chosen.filter(id => !isMember(id))) await channelMembersClient().add(channel.id, userId)
        setChosen([])
      } finally {
        // After a failure as well: whoever was added before it is a member now, and isn't added again.
        void refresh()
      }
    }, 'meetings.chat.members.addFailed')

  const remove = ({ userId }: ChannelMember) =>
    change(async () => {
      await channelMembersClient().remove(channel.id, userId)
      setRemoving(null)
      void refresh()
    }, 'meetings.chat.members.removeFailed')

  const leave = (userId: string) =>
    change(async () => {
      await channelMembersClient().remove(channel.id, userId)
      setLeaving(false)
      onBack()
    }, 'meetings.chat.members.leaveFailed')

  const isPublic = channel.visibility === 'public'
  return (
    <section aria-label={t('meetings.chat.members.title')} className="flex min-h-0 flex-1 flex-col">
      <header className="flex h-14 shrink-0 items-center gap-2 border-b ps-3 pe-5">
        <Button
          variant="ghost"
          size="sm"
          leadingIcon={<ArrowLeft aria-hidden="true" className="rtl:-scale-x-100" />}
          onClick={onBack}
        >
          {t('meetings.chat.backToChannel')}
        </Button>
        <h2 className="truncate font-semibold">{t('meetings.chat.members.title')}</h2>
      </header>
      <div className="min-h-0 flex-1 overflow-y-auto px-5 py-4 [scrollbar-width:thin]">
        <div className="mx-auto flex max-w-xl flex-col gap-6">
          {error && !removing && !leaving && (
            <Notice variant="danger" title={t('states.errorTitle')}>
              {error}
            </Notice>
          )}
          {failed && (
            <Notice variant="warning" title={t('states.errorTitle')}>
              <p>{t('meetings.chat.members.failed')}</p>
              <Button variant="secondary" size="sm" className="mt-2" onClick={() => void refresh()}>
                {t('states.errorRetry')}
              </Button>
            </Notice>
          )}
          {isLoading && (
            <div role="status" aria-label={t('states.loading')} className="flex flex-col gap-2.5">
              <Skeleton />
              <Skeleton className="max-w-3/4" />
            </div>
          )}
          {!failed && members.length > 0 && (
            <ul className="-mt-2 divide-y">
              {members.map(member => (
                <MemberRow
                  key={member.userId}
                  member={member}
                  onRemove={isOwner && member !== me ? () => begin(() => setRemoving(member)) : undefined}
                  disabled={busy}
                />
              ))}
            </ul>
          )}
          {isOwner && (
            <section className="flex flex-col gap-3">
              <h3 className="font-semibold">{t('meetings.chat.members.add')}</h3>
              <Notice variant={isPublic ? 'info' : 'warning'} title={t('meetings.chat.members.addNoticeTitle')}>
                {t(isPublic ? 'meetings.chat.members.addNoticePublic' : 'meetings.chat.members.addNotice')}
              </Notice>
              <PeoplePicker
                value={chosen}
                onChange={setChosen}
                excluded={members.map(({ userId }) => userId)}
                disabled={busy}
              />
              <Button
                size="sm"
                loading={busy && !removing && !leaving}
                disabled={busy || chosen.length === 0}
                className="self-end"
                onClick={() => void add()}
              >
                {t('meetings.chat.members.add')}
              </Button>
            </section>
          )}
          {!isOwner && !isLoading && !failed && (
            <p className="text-sm text-muted">{t('meetings.chat.members.ownerOnly')}</p>
          )}
          {me && (
            <Button
              variant="secondary"
              size="sm"
              disabled={busy}
              className="self-start"
              onClick={() => begin(() => setLeaving(true))}
            >
              {t('meetings.chat.members.leave')}
            </Button>
          )}
        </div>
      </div>
      <Confirmation
        open={removing !== null}
        action={t('meetings.chat.members.remove')}
        busy={busy}
        error={error}
        onClose={() => setRemoving(null)}
        onConfirm={() => removing && void remove(removing)}
      >
        {t('meetings.chat.members.removeConfirm', { name: removing?.name || '—' })}
      </Confirmation>
      <Confirmation
        open={leaving}
        action={t('meetings.chat.members.leave')}
        busy={busy}
        error={error}
        onClose={() => setLeaving(false)}
        onConfirm={() => myId && void leave(myId)}
      >
        {t('meetings.chat.members.leaveConfirm')}
        {nextOwner && (
          <span className="mt-2 block text-warning-text">
            {t('meetings.chat.members.leaveLastOwner', { name: nextOwner.name || '—' })}
          </span>
        )}
      </Confirmation>
    </section>
  )
}

interface MemberRowProps {
  member: ChannelMember
  onRemove: (() => void) | undefined
  disabled: boolean
}

function MemberRow({ member, onRemove, disabled }: MemberRowProps) {
  const t = useTranslate()
  const { presence } = useChat()
  const { userId, name, role, seesFullHistory, addedByName } = member
  const notes = [
    workplaceLine(presence.get(userId), t),
    addedByName && t('meetings.chat.members.addedBy', { name: addedByName }),
  ].filter(Boolean)
  return (
    <li className="flex items-center gap-2.5 py-2.5">
      {name && <Avatar name={name} size="sm" />}
      <div className="min-w-0 flex-1">
        <p className="truncate font-medium">
          <bdi>{name || '—'}</bdi>
        </p>
        {notes.map(note => (
          <p key={note} className="truncate text-xs text-muted">
            {note}
          </p>
        ))}
      </div>
      {role === 'owner' && <Badge variant="accent">{t('meetings.chat.members.owner')}</Badge>}
      {seesFullHistory ? (
        <Badge>{t('meetings.chat.members.seesAll')}</Badge>
      ) : (
        <StatusBadge status="warning" label={t('meetings.chat.members.seesFromJoining')} />
      )}
      {onRemove && (
        <Button variant="ghost" size="sm" disabled={disabled} onClick={onRemove}>
          {t('meetings.chat.members.remove')}
        </Button>
      )}
    </li>
  )
}

interface ConfirmationProps {
  open: boolean
  /** Both the dialog's title and what its button does. */
  action: string
  busy: boolean
  error: string
  onClose: () => void
  onConfirm: () => void
  children: ReactNode
}

function Confirmation({ open, action, busy, error, onClose, onConfirm, children }: ConfirmationProps) {
  const t = useTranslate()
  return (
    <Modal
      size="sm"
      open={open}
      onClose={onClose}
      title={action}
      closeLabel={t('common.close')}
      footer={
        <>
          <Button variant="secondary" onClick={onClose}>
            {t('common.cancel')}
          </Button>
          <Button variant="danger" disabled={busy} onClick={onConfirm}>
            {action}
          </Button>
        </>
      }
    >
      <p>{children}</p>
      {error && (
        <p role="alert" className="mt-3 text-sm text-danger-text">
          {error}
        </p>
      )}
    </Modal>
  )
}
