/*
 * Turns a title and an optional period into one task argument, which the preview then reads back
 * as rows.
 */
import type { CallHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { dateAt, readString, textOrNull } from '../../../model/readers'
import { periodStart, textSlot } from '../../../model/slot-readers'

export const createTask: CallHandler = {
  kind: 'call',
  call: 'tasks.create',
  args(slots) {
    const dueOn = periodStart(slots)
    // Spreading an empty dueOn adds nothing, so the key is absent from the request instead of
    // being undefined.
    return [{ title: textSlot(slots), ...(dueOn && { dueOn }) }]
  },
  answerParams: result => ({ title: textOrNull(result, 'title') }),
  preview: ([task]) =>
    previewRows({ title: readString(task, 'title'), dueOn: dateAt(task, 'dueOn'), assignee: { self: true } }),
}
