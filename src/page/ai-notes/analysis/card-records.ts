import type { MadeRecordKind, MeetingNote, NoteActionCard } from '@velto/api-client'
import { getClient } from '../../api'
import { withId } from '../../api/readers'
import { type MadeRecord, makeFollowUp } from '../../meetings-common/follow-ups'
import { contactPath, followUpPath, MY_TASKS_PATH, notePath } from '../../routes/links'
import { followUpsIn, noteFollowUp } from '../note/made-records'

/** The fields of all three forms; each form shows its own. */
export interface CardFields {
  text: string
  due: string
  /** A task's assignee by id, or the party that a follow-up chases. */
  who: string
  company: string
  phone: string
  email: string
}

export function fieldsOf({ what, who, due, contact }: NoteActionCard, kind: MadeRecordKind): CardFields {
  return {
    text: (kind === 'contact' && contact?.name) || what,
    due: due ?? '',
    who: (kind === 'follow_up' && who) || '',
    company: contact?.company ?? '',
    phone: contact?.phone ?? '',
    email: contact?.email ?? '',
  }
}

interface RecordSource {
  note: MeetingNote
  /** The card's key, across notes. */
  source: string
  /** The sentence by which the record names its note. */
  fromNote: string
  /** The company has the meetings app. */
  installed: boolean
}

export async function createRecord(
  kind: MadeRecordKind,
  fields: CardFields,
  { note, source, fromNote, installed }: RecordSource,
): Promise<MadeRecord> {
  const { tasks, contacts } = getClient()
  const { due } = fields
  const [text, who] = [fields.text.trim(), fields.who.trim()]
  if (kind === 'follow_up') {
    const request = noteFollowUp(note, installed, { subject: text, counterparty: who, due })
    return makeFollowUp({ source, request, before: followUpsIn(note) })
  }
  if (kind === 'task') {
    const task = await tasks.create({
      title: text,
      note: `${fromNote}\n${location.origin}${notePath(note.id)}`,
      ...(who && { assigneeUserId: who }),
      ...(due && { dueOn: due }),
    })
    return withId(task)
  }
  const [companyName, phone, email] = [fields.company.trim(), fields.phone.trim(), fields.email.trim()]
  const contact = await contacts.create({
    fullName: text,
    ...(companyName && { companyName }),
    ...(phone && { phone }),
    ...(email && { email }),
    notes: fromNote,
  })
  return withId(contact)
}

export function cardRecordPath({ kind, id }: { kind: MadeRecordKind; id: string }): string {
  if (kind === 'task') return MY_TASKS_PATH
  return kind === 'follow_up' ? followUpPath(id) : contactPath(id)
}

/** Nothing has become of the card yet, here or on another PC. A later analysis may give its id to another card. */
export const isOpenIn = ({ analysis }: MeetingNote, { id, what }: NoteActionCard): boolean =>
  analysis?.actions.some(card => card.id === id && card.what === what && card.state === 'open') ?? false

export const handOffSentence = ({ what, who }: NoteActionCard, due?: string): string =>
  [what, who && `(${who})`, due].filter(Boolean).join(' — ')
