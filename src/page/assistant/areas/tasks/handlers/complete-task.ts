/*
 * Prepares ticking off a task: it finds the person's open tasks that fit the request and previews
 * title and due date.
 */
import { planOrChoices } from '../../../model/choices'
import type { PlanHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { dateAt, readId } from '../../../model/readers'
import { namedBy } from '../../../model/rows'
import { findRows, NONE_TO_PICK } from '../../../words/candidates'

const titleOf = namedBy('title')

export const completeTask: PlanHandler = {
  kind: 'plan',
  call: 'tasks.complete',
  reads: ['tasks.list'],
  nothingKey: NONE_TO_PICK,
  async plan(slots, context) {
    // The filter leaves out finished tasks and those of others, so neither can be picked.
    const found = await findRows(slots, context, 'tasks.list', { scope: 'mine', done: 'open' }, titleOf, ['id'])
    return planOrChoices(found, titleOf, task => ({
      args: [readId(task)],
      preview: previewRows({ task: titleOf(task), dueOn: dateAt(task, 'dueOn') }),
    }))
  },
}
