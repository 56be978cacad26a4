/*
 * Plans turning one open action of a note into a task. The sentence has to lead to a single note:
 * none gives null, and several give a question about which is meant. That note is read in full,
 * and its open actions go to `planOrChoices`, each with its own arguments and preview.
 */
import { wholeCharacters } from '@velto/core/cut-text'
import { planOrChoices } from '../../../../model/choices'
import type { PlanHandler } from '../../../../model/handler'
import { previewRows } from '../../../../model/preview'
import { filledOrNull, readId, readString } from '../../../../model/readers'
import { MAX_CHOICES } from '../../../../model/rows'
import { findNotes, openActions, readNote } from './find'

const textOf = (action: unknown, max: number) => wholeCharacters(readString(action, 'text'), max)

export const actionToTask: PlanHandler = {
  kind: 'plan',
  call: 'aiNotes.actionTask',
  reads: ['aiNotes.list', 'aiNotes.get'],
  nothingKey: 'ai.write.notes.noActions',
  async plan(slots, context) {
    const [note, ...others] = await findNotes(slots, context, 'mine')
    if (!note) return null
    if (others.length > 0) return { nothing: 'ai.write.notes.which' }
    const detail = await readNote(note, context)
    // The write addresses an action by its id, so actions without one are dropped before the list
    // is cut to `MAX_CHOICES`.
    const actions = openActions(detail).filter(action => readId(action))
    return planOrChoices(
      actions.slice(0, MAX_CHOICES),
      action => textOf(action, 80),
      action => ({
        args: [readId(note), action.id],
        preview: previewRows({
          subject: readString(detail, 'subject'),
          task: textOf(action, 160),
          dueOn: filledOrNull(action, 'due'),
        }),
      }),
    )
  },
}
