/*
 * Maps the four note intents to two lookups and two plans. `satisfies` checks the table and still
 * keeps each handler's own type.
 */
import type { SomeHandlersOf } from '../../../../model/handler'
import type { PLATFORM } from '../../intents'
import { actionToTask } from './action-to-task'
import { findNote } from './find'
import { noteOutcome } from './outcome'
import { shareNote } from './share'

export const NOTES_HANDLERS = {
  'meetings.notes.find': findNote,
  'meetings.notes.outcome': noteOutcome,
  'meetings.notes.actiontask': actionToTask,
  'meetings.notes.share': shareNote,
} satisfies SomeHandlersOf<typeof PLATFORM>
