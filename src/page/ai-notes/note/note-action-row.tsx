import type { MeetingNote, NoteAction } from '@velto/api-client'
import { Link } from 'react-router'
import { apiErrorMessage } from '../../errors'
import { useI18n } from '../../i18n'
import { Button, FailureLine } from '../../kit'
import { makeFollowUp, useMayFollowUp } from '../../meetings-common/follow-ups'
import { followUpPath, MY_TASKS_PATH } from '../../routes/links'
import { useCan } from '../../session'
import { useNotesAccess } from '../access'
import { notesApi } from '../notes-api'
import { useChangeOfNow } from '../use-change'
import { followUpsIn, noteFollowUp, useMakeAndLink } from './made-records'
import { CARD, type NoteProps, OwnerAndDue, TEXT_LINK } from './parts'

interface NoteActionRowProps extends NoteProps {
  action: NoteAction
  canAct: boolean
}

const isOpen = ({ taskId, followUpId }: NoteAction) => !taskId && !followUpId

export function NoteActionRow({ note, action, canAct, onChanged }: NoteActionRowProps) {
  const { t, has } = useI18n()
  const canReadTasks = useCan('tasks.tasks.read')
  const canFollow = useMayFollowUp()
  const { door, installed } = useNotesAccess()
  const { text, owner, due, taskId, followUpId } = action
  const isOpenIn = ({ actions }: MeetingNote) => actions.some(each => each.id === action.id && isOpen(each))
  const task = useChangeOfNow({
    noteId: note.id,
    change: async now => (isOpenIn(now) ? notesApi(door).actionTask(note.id, action.id) : now),
    onSuccess: onChanged,
  })
  const key = `${note.id}/actions/${action.id}`
  const follow = useMakeAndLink({
    noteId: note.id,
    key,
    isOpen: isOpenIn,
    make: now =>
      makeFollowUp({
        source: key,
        request: noteFollowUp(note, installed, { subject: text, counterparty: owner, due }),
        before: followUpsIn(now),
      }),
    link: recordId => notesApi(door).actionFollow(note.id, action.id, recordId),
    onLinked: onChanged,
  })
  const error = task.error ?? follow.error

  return (
    <li className={CARD}>
      <p className="font-semibold wrap-anywhere">
        <bdi>{text}</bdi>
      </p>
      <OwnerAndDue owner={owner} due={due} />
      <div className="flex flex-wrap items-center gap-2 text-sm empty:hidden">
        {taskId &&
          (canReadTasks ? (
            <Link to={MY_TASKS_PATH} className={TEXT_LINK}>
              {t('meetings.notes.inTasks')}
            </Link>
          ) : (
            <span className="text-muted">{t('meetings.notes.inTasks')}</span>
          ))}
        {followUpId && (
          <Link to={followUpPath(followUpId)} className={TEXT_LINK}>
            {t('meetings.notes.inFollow')}
          </Link>
        )}
        {canAct && isOpen(action) && (
          <Button
            variant="secondary"
            size="sm"
            loading={task.isPending}
            disabled={follow.isPending || follow.isMade}
            onClick={() => task.mutate()}
          >
            {t('meetings.notes.makeTask')}
          </Button>
        )}
        {canAct && isOpen(action) && canFollow && (
          <Button variant="ghost" size="sm" loading={follow.isPending} disabled={task.isPending} onClick={follow.run}>
            {t('meetings.notes.makeFollow')}
          </Button>
        )}
      </div>
      {isOpen(action) && error && <FailureLine>{apiErrorMessage(error, t, has)}</FailureLine>}
    </li>
  )
}
