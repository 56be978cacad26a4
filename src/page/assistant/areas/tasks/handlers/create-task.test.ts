/*
 * Runs task creation from slots through preview to the approved request.
 */
import { expect, it } from 'vitest'
import { ask } from '../../../testing/executor'
import { period, words } from '../../../testing/slots'

it('shows a new task first, and sends it once approved', async () => {
  // The padded title comes back trimmed, and of the three-day period only its first day,
  // 2025-03-14, becomes the due day.
  const run = await ask('tasks.tasks.create', { slots: [words(' Call the bank '), period('2025-03-14', '2025-03-16')] })
  expect(run.reads).toEqual([])
  expect(run.preview).toEqual([
    ['title', 'Call the bank'],
    ['dueOn', { date: '2025-03-14' }],
    ['assignee', { self: true }],
  ])
  expect(await run.approve()).toEqual({ to: 'POST /tasks', body: { title: 'Call the bank', dueOn: '2025-03-14' } })
})

it('gives a task without a period no due day', async () => {
  const run = await ask('tasks.tasks.create', { slots: [words('Call the bank')] })
  expect(run.preview.map(([field]) => field)).toEqual(['title', 'assignee'])
  // toStrictEqual also fails on a dueOn key that holds undefined, which toEqual would let pass.
  expect(await run.approve()).toStrictEqual({ to: 'POST /tasks', body: { title: 'Call the bank' } })
})
