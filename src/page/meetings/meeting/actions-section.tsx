import type { MeetingActionItem, MeetingDetail, NewActionItem } from '@velto/api-client'
import { Plus } from 'lucide-react'
import type { SubmitEvent } from 'react'
import { getClient } from '../../api'
import { usePeopleDirectory } from '../../company'
import { useI18n, useTranslate } from '../../i18n'
import { kept, useKept } from '../../kept/store'
import { Button, DateInput, Field, Input, isReadable, SectionCard } from '../../kit'
import { useCurrentUserId, useMeetingsCan } from '../../session'
import { isEqual } from '../../writes/edits'
import { MADE_EARLIER, madeOnce } from '../../writes/made-once'
import { useWrite } from '../../writes/use-write'
import { WriteFailure } from '../../writes/write-failure'
import { ActionItemTask, ActionItemTitle } from '../actions/action-item'
import { FollowUpButton } from '../actions/follow-up-button'
import { readAgain, showSaved } from '../parts/cache'
import { PersonSelect } from '../parts/person-select'
import { NO_VALUE, Note, Rows } from '../parts/pieces'
import { readActionItems } from '../record-readers'
import { REACHABLE } from './page-parts'

export function ActionsSection({
  detail: { meeting, attendees, actionItems },
  title,
}: {
  detail: MeetingDetail
  title: string
}) {
  const { t, format } = useI18n()
  const me = useCurrentUserId()
  const directory = usePeopleDirectory()
  const mayAdd = useMeetingsCan('actions', 'create')
  const attends = attendees.some(({ userId }) => userId === me)
  return (
    <SectionCard
      {...REACHABLE}
      data-section="actions"
      title={t('meetings.actions.title')}
      note={t('meetings.page.actionsNote')}
    >
      <div className="flex flex-col gap-3.5">
        {actionItems.length > 0 && (
          <Rows>
            {actionItems.map(item => {
              const ownerName = item.assigneeUserId ? (directory.name(item.assigneeUserId) ?? NO_VALUE) : null
              return (
                <li key={item.id} className="flex-wrap">
                  <ActionItemTitle item={item} className="flex-[1_1_12rem]" />
                  {ownerName && <Note>{ownerName}</Note>}
                  {item.dueOn && <Note className="tabular-nums">{format.date(item.dueOn)}</Note>}
                  <ActionItemTask item={item} mayHandOver={attends || item.assigneeUserId === me} />
                  <FollowUpButton item={item} meetingId={meeting.id} meetingTitle={title} ownerName={ownerName} />
                </li>
              )
            })}
          </Rows>
        )}
        {mayAdd ? (
          <NewActionForm meetingId={meeting.id} items={actionItems} />
        ) : (
          <Note>{t('meetings.actions.cannotAdd')}</Note>
        )}
      </div>
    </SectionCard>
  )
}

interface Addition {
  meetingId: string
  item: NewActionItem
  /** The items that were on screen. This one may be just like one of them. */
  before: MeetingActionItem[]
}

const isAmong = (items: MeetingActionItem[], { item, before }: Addition): boolean =>
  items.some(({ id, title }) => title === item.title && !before.some(held => held.id === id))

const addOnce = madeOnce<Addition, MeetingActionItem[]>({
  make: async ({ meetingId, item }) =>
    readActionItems(await getClient().meetings.actionItems.create(meetingId, item)).items,
  async find(wish) {
    const { actionItems } = await readAgain(wish.meetingId)
    return isAmong(actionItems, wish) ? actionItems : undefined
  },
  // While one is under way, or once it is on screen, the next may be typed already.
  isSame: (earlier, { meetingId, item, before }, isUnderWay) =>
    earlier.meetingId === meetingId && (earlier.item.title === item.title || !(isUnderWay || isAmong(before, earlier))),
})

const NOTHING_TYPED = { title: '', assigneeUserId: '', dueOn: '' }
const newActions = kept(NOTHING_TYPED)

function NewActionForm({ meetingId, items }: { meetingId: string; items: MeetingActionItem[] }) {
  const t = useTranslate()
  const typed = useKept(newActions, meetingId)
  const type = (change: Partial<typeof typed>) => newActions.put(meetingId, { ...newActions.of(meetingId), ...change })
  const add = useWrite(
    'meetings.actions.addFailed',
    async ({ sent, ...addition }: Addition & { sent: typeof typed }) => {
      const { made, wish } = await addOnce(addition)
      showSaved(meetingId, () => ({ actionItems: made }))
      if (!isEqual(wish.item, addition.item)) throw MADE_EARLIER
      // The next item may be half typed by now. The person and the day of this one are not its own.
      const next = newActions.of(meetingId)
      type({
        ...(next.title === sent.title && { title: '' }),
        ...(next.assigneeUserId === sent.assigneeUserId && { assigneeUserId: '' }),
        ...(next.dueOn === sent.dueOn && { dueOn: '' }),
      })
    },
    addition => isAmong(items, addition),
  )
  function submit(event: SubmitEvent<HTMLFormElement>) {
    event.preventDefault()
    if (!isReadable(event.currentTarget)) return
    const { title, assigneeUserId, dueOn } = typed
    const item = { title: title.trim(), ...(assigneeUserId && { assigneeUserId }), ...(dueOn && { dueOn }) }
    add.mutate({ sent: typed, meetingId, item, before: items })
  }
  return (
    <form onSubmit={submit} className="flex flex-col gap-2">
      <div className="flex flex-wrap items-start gap-3">
        <Field label={t('meetings.actions.field.title')} className="flex-[1_1_12rem]">
          <Input
            value={typed.title}
            placeholder={t('meetings.actions.field.titlePlaceholder')}
            onChange={event => type({ title: event.target.value })}
          />
        </Field>
        <Field label={t('meetings.actions.field.assignee')} className="w-44">
          <PersonSelect
            value={typed.assigneeUserId}
            nobodyLabel={t('meetings.actions.field.nobody')}
            onChange={event => type({ assigneeUserId: event.target.value })}
          />
        </Field>
        <div className="flex items-start gap-3">
          <Field label={t('meetings.actions.field.dueOn')} className="min-w-40">
            <DateInput value={typed.dueOn} onValueChange={dueOn => type({ dueOn })} />
          </Field>
          <Button
            type="submit"
            className="mt-6"
            loading={add.isPending}
            disabled={!typed.title.trim()}
            leadingIcon={<Plus aria-hidden="true" />}
          >
            {t('meetings.actions.action.add')}
          </Button>
        </div>
      </div>
      <WriteFailure {...add.failure} />
      <Note>{t('meetings.actions.noTaskBridge')}</Note>
    </form>
  )
}
