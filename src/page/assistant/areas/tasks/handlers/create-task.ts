import type { CallHandler } from '../../../model/handler'
import { dateAt, readString, textOrNull } from '../../../model/readers'
import { periodStart, textSlot } from '../../../model/slot-readers'

export const createTask: CallHandler = {
  kind: 'call',
  call: 'tasks.create',
  args(slots) {
    const dueOn = periodStart(slots)
    return [{ title: textSlot(slots), ...(dueOn && { dueOn }) }]
  },
  answerParams: result => ({ title: textOrNull(result, 'title') }),
  preview([task]) {
    const dueOn = dateAt(task, 'dueOn')
    return [
      { field: 'title', value: readString(task, 'title') },
      ...(dueOn ? [{ field: 'dueOn', value: dueOn }] : []),
      { field: 'assignee', value: { self: true } },
    ]
  },
}
