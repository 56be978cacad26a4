/*
 * Runs the four note intents against three notes and four colleagues held in memory. `ask` covers
 * the lookups, while `itPlans` describes a plan by its sentence, preview, request and refusals.
 * The sharing cases mainly vary the sentence, to settle when a word means a colleague, the company
 * or everybody, and they check that earlier readers stay in the request.
 */
import { expect, it } from 'vitest'
import { items } from '../../../../testing/answers'
import { ask } from '../../../../testing/executor'
import { itPlans } from '../../../../testing/plans'
import { period } from '../../../../testing/slots'

/**
 * Has neither `analysis` nor `summary`, so it exercises the fallbacks. The 7 must drop out of the
 * decisions because it is not text, and a1 is the one open action, as a0 already has a task.
 */
const BUDGET = {
  id: 'n1',
  status: 'ready',
  subject: 'Budget review',
  excerpt: 'We met',
  decisions: ['Cut costs', 7],
  actions: [
    { id: 'a0', text: 'Done', taskId: 't1' },
    { id: 'a1', text: 'Send figures', due: 'Friday' },
  ],
  sharedWith: [{ id: 'u0', name: 'Omar' }],
}

/**
 * Has an `analysis`, so its outcome is read from there. Its own single action became a follow-up,
 * which leaves nothing to turn into a task. Sara Adel is both in this call and a colleague, so her
 * name could find this note by mistake.
 */
const LAUNCH = {
  id: 'n2',
  status: 'ready',
  subject: 'Launch review',
  people: ['Sara Adel'],
  sharedWithCompany: true,
  actions: [{ id: 'a2', followUpId: 'f1' }],
  analysis: {
    summary: 'Soon',
    actions: [
      { what: 'Print', who: 'Sara', state: 'open' },
      { what: 'Plan', state: 'done' },
    ],
    questions: ['When?'],
  },
}

/**
 * The recording note comes first and has "Budget" as its subject, so a handler that forgot to
 * check the status would pick it.
 */
const NOTES = [{ id: 'n0', status: 'recording', subject: 'Budget' }, BUDGET, LAUNCH]

/**
 * The names are chosen to collide: two colleagues are called Adel, Allen is also a word for
 * everybody, and İrem starts with a dotted capital.
 */
const answers = {
  'aiNotes.list': items(...NOTES),
  'aiNotes.get': (id: string) => NOTES.find(note => note.id === id),
  'tenants.people': items(
    { id: 'u1', displayName: 'Sara Adel' },
    { id: 'u2', displayName: 'Mona Adel' },
    { id: 'u3', displayName: 'Ben Allen' },
    { id: 'u4', displayName: 'İrem Kaya' },
  ),
}

it('finds a note of a period, or offers several', async () => {
  const run = await ask('meetings.notes.find', { sentence: 'budget', slots: [period('2025-03-03')], answers })
  expect(run.reads[0]).toEqual(['aiNotes.list', { scope: 'all', from: '2025-03-03', to: '2025-03-03', pageSize: 100 }])
  expect(run.params).toEqual({
    subject: 'Budget review',
    on: null,
    summary: 'We met',
    decisions: { names: ['Cut costs'] },
  })
  // "review" stands in both subjects, so both notes are offered, each under its subject and
  // people.
  expect((await ask('meetings.notes.find', { sentence: 'review', answers })).choices).toEqual([
    'Budget review',
    'Launch review · Sara Adel',
  ])
})

// "so?" matches neither note, so the first ready one answers, and `read` is "no" because it has no
// analysis. The second sentence shares "review" with both notes but "Sara" with the launch alone,
// which therefore wins.
it.each([
  [
    'so?',
    { subject: 'Budget review', read: 'no', todo: { names: ['Send figures'] }, decided: { names: ['Cut costs'] } },
  ],
  [
    'the review with Sara',
    { read: 'yes', summary: 'Soon', todo: { names: ['Print · Sara'] }, open: { names: ['When?'] } },
  ],
])('tells the outcome for "%s"', async (sentence, params) => {
  expect((await ask('meetings.notes.outcome', { sentence, answers })).params).toMatchObject(params)
})

// The launch note is found but has no open action, whereas "review" finds two notes and so asks
// which is meant. The two cases must end in different messages.
itPlans('meetings.notes.actiontask', {
  asking: { sentence: 'a task from the budget', answers },
  preview: { subject: 'Budget review', task: 'Send figures', dueOn: 'Friday' },
  sends: { to: 'POST /ai/notes/n1/actions/a1/task', body: {} },
  none: 'ai.write.notes.noActions',
  refusals: {
    'when all is taken up': { sentence: 'launch' },
    'two notes': { sentence: 'review', says: 'ai.write.notes.which' },
  },
})

// Omar's u0 has to stay in the request beside Sara's u1, or sharing with her would take the note
// away from him.
itPlans('meetings.notes.share', {
  // Sara was in the other call, which her name must not find.
  asking: { sentence: 'share the budget with Sara', answers },
  preview: { subject: 'Budget review', recipient: 'Sara Adel', sharedWith: 'Omar' },
  sends: { to: 'POST /ai/notes/n1/share', body: { company: false, userIds: ['u0', 'u1'] } },
  none: 'ai.write.notes.none',
  refusals: {
    'an empty sentence': { sentence: 'this' },
    'an unknown note': { sentence: 'share rent with Sara' },
    'a note that can’t be read back': { answers: { 'aiNotes.get': null } },
    'without a colleague': { sentence: 'share the budget', says: 'ai.write.notes.who' },
    'two notes and two colleagues': { sentence: 'share the review with Adel', says: 'ai.write.notes.whichBoth' },
  },
})

// This note is already open to the company, so `company` stays true although one person is added.
// The expected request is the one for Mona, the second choice.
itPlans('meetings.notes.share', {
  asking: { sentence: 'share the launch with Adel', answers },
  choices: ['Sara Adel', 'Mona Adel'],
  sends: { to: 'POST /ai/notes/n2/share', body: { company: true, userIds: ['u2'] } },
})

// A colleague bears this name, so the word must lead to him and leave `company` false.
itPlans('meetings.notes.share', {
  // In German, "allen" means everybody.
  asking: { sentence: 'share the budget with Allen', answers },
  preview: { subject: 'Budget review', recipient: 'Ben Allen', sharedWith: 'Omar' },
  sends: { to: 'POST /ai/notes/n1/share', body: { company: false, userIds: ['u0', 'u3'] } },
})

// "company" stands beside a colleague who was found, so it must not widen the audience.
itPlans('meetings.notes.share', {
  // Neither says who may read it.
  asking: { sentence: 'share Allen’s company budget with Sara', answers },
  preview: { subject: 'Budget review', recipient: 'Sara Adel', sharedWith: 'Omar' },
  sends: { to: 'POST /ai/notes/n1/share', body: { company: false, userIds: ['u0', 'u1'] } },
})

// Plain lower-casing in JavaScript turns "İ" into an "i" with a combining dot, which is not equal
// to the typed "i". The name must be found all the same.
itPlans('meetings.notes.share', {
  // Written in small letters, as in a chat.
  asking: { sentence: 'budget notunu irem ile paylaş', answers },
  preview: { subject: 'Budget review', recipient: 'İrem Kaya', sharedWith: 'Omar' },
  sends: { to: 'POST /ai/notes/n1/share', body: { company: false, userIds: ['u0', 'u4'] } },
})

// The full stop must not hide the word "everyone". The company has no user id to add, so `userIds`
// holds just the earlier reader.
itPlans('meetings.notes.share', {
  asking: { sentence: 'share the budget with everyone.', answers },
  preview: { subject: 'Budget review', recipient: 'ai.write.notes.wholeCompany', sharedWith: 'Omar' },
  sends: { to: 'POST /ai/notes/n1/share', body: { company: true, userIds: ['u0'] } },
})
