/*
 * Plans sharing a note with a colleague or with the whole company. `peopleNamed` runs first,
 * because its result decides whether a word is somebody's name or means everybody. Both ways then
 * collect the user's notes through `readMyNotes`, and `shareWith` builds the write for each note,
 * keeping those who can read it already. Where note and person together are unclear, the plan asks
 * instead of offering choices.
 */
import { planOrChoices } from '../../../../model/choices'
import type { HandlerContext, PlanHandler, PlannedWrite, PlanResult } from '../../../../model/handler'
import { previewRows } from '../../../../model/preview'
import { isTrue, readId, readItems, readRecords, readString } from '../../../../model/readers'
import { firstNames, MAX_CHOICES } from '../../../../model/rows'
import type { Slots } from '../../../../model/slot-readers'
import { searchText, sentenceWords } from '../../../../words/candidates'
import { phrases, wordsOf } from '../../../../words/phrases'
import { findNotes, NO_NOTE, noteLabel, readNote } from './find'

/**
 * These are compared with whole words of the sentence, so each inflected form needs its own entry.
 */
const EVERYBODY_WORDS = phrases(
  'everyone, everybody',
  'الجميع, للجميع',
  'monde',
  'todos, todas',
  'alle, allen',
  'herkes, herkesle',
  'все, всем, всех',
)

const COMPANY_WORDS = phrases(
  'company',
  'الشركة, للشركة, بالشركة',
  'entreprise, société',
  'empresa',
  'unternehmen, firma',
  'şirket, şirketle, şirkete',
  'компания, компании, компанией, компанию',
)

/**
 * Sentence and names are both split here, which makes their words comparable. Apostrophes and full
 * stops separate too: "Allen’s" gives the name and a loose "s", and "everyone." loses its stop.
 */
const shareWords = (text = '') => wordsOf(text, /[\s,;:!?()"«»“”'’.]+/)

/**
 * Finds the colleagues whose names occur in the sentence, among the first 200. A sentence without
 * usable words skips the read, and then nobody is named.
 */
async function peopleNamed(context: HandlerContext) {
  const words = sentenceWords(context.sentence)
  const colleagues = words.length > 0 ? readItems(await context.read('tenants.people', { pageSize: 200 })) : []
  // One word of a name is enough, so "Adel" finds both Sara Adel and Mona Adel. The result holds
  // the words that were said, not the full name.
  const saidOf = (name: string) => shareWords(name).filter(word => words.includes(word))
  const named = colleagues
    .map(colleague => ({ id: readId(colleague), name: readString(colleague, 'displayName') }))
    .filter(({ id, name }) => id && saidOf(name).length > 0)
  // `people` is cut to what can be offered, but `nameWords` comes from all who matched, so the
  // name of a colleague beyond the cut is also kept out of the note search.
  return {
    people: named.slice(0, MAX_CHOICES),
    nameWords: named.flatMap(({ name }) => saidOf(name)),
    // Asks about all colleagues that were read, not just those found in the sentence.
    isName: (word: string) =>
      colleagues.some(colleague => shareWords(readString(colleague, 'displayName')).includes(word)),
  }
}

/**
 * The notes are read in full because the write is built from their present readers. One that comes
 * back without an id is dropped, so no write is planned for a note that could not be read.
 */
async function readMyNotes(slots: Slots, context: HandlerContext): Promise<unknown[]> {
  const notes = await findNotes(slots, context, 'mine')
  const details = await Promise.all(notes.map(note => readNote(note, context)))
  return details.filter(detail => readId(detail))
}

/** The write replaces the note's whole audience, so those who have it already are sent again. */
function shareWith(note: unknown, recipient: { name: string; id?: string; isCompany?: true }): PlannedWrite {
  // With Omar (u0) as a reader and Sara (u1) as the recipient, `userIds` becomes u0, u1. The Set
  // removes a recipient who is a reader already, and the filter removes missing ids, such as that
  // of the company.
  const readers = readRecords(note, 'sharedWith')
  const userIds = [...new Set([...readers.map(reader => readId(reader)), recipient.id])].filter(Boolean)
  const { names } = firstNames(readers.map(reader => readString(reader, 'name')))
  // `isCompany` is either true or absent. When absent, the note's own flag is sent again, so
  // adding one person does not withdraw the note from the company.
  return {
    args: [readId(note), { company: recipient.isCompany ?? isTrue(note, 'sharedWithCompany'), userIds }],
    preview: previewRows({
      subject: readString(note, 'subject'),
      recipient: recipient.name,
      sharedWith: readers.length > 0 ? names.join(', ') : null,
    }),
  }
}

async function shareWithCompany(slots: Slots, context: HandlerContext): Promise<PlanResult> {
  const name = context.text('ai.write.notes.wholeCompany', {})
  return planOrChoices(await readMyNotes(slots, context), noteLabel, note => shareWith(note, { name, isCompany: true }))
}

async function shareWithPeople(
  slots: Slots,
  context: HandlerContext,
  { people, nameWords }: Awaited<ReturnType<typeof peopleNamed>>,
): Promise<PlanResult> {
  // The order of these two checks decides the message. An empty request ends as "no note", while
  // one that has words but no colleague, such as "share the budget", is asked who is meant.
  if (sentenceWords(context.sentence).length === 0 && !searchText(slots)) return null
  if (people.length === 0) return { nothing: 'ai.write.notes.who' }
  // The colleague's name must not find the notes of calls with that colleague.
  const sentence = shareWords(context.sentence)
    .filter(word => !nameWords.includes(word))
    .join(' ')
  // The search gets a copy of the context with the shortened sentence, and the original context
  // keeps the full one.
  const notes = await readMyNotes(slots, { ...context, sentence })
  // Two notes and two people would make four pairs, and a label showing just the person or just
  // the note could not tell them apart. After this check at most one side has several entries, and
  // the label shows that side.
  if (notes.length > 1 && people.length > 1) return { nothing: 'ai.write.notes.whichBoth' }
  return planOrChoices(
    notes.flatMap(note => people.map(person => ({ note, person }))),
    ({ note, person }) => (people.length > 1 ? person.name : noteLabel(note)),
    ({ note, person }) => shareWith(note, person),
  )
}

export const shareNote: PlanHandler = {
  kind: 'plan',
  call: 'aiNotes.share',
  reads: ['aiNotes.list', 'aiNotes.get', 'tenants.people'],
  nothingKey: NO_NOTE,
  async plan(slots, context) {
    const named = await peopleNamed(context)
    // "Allen" is a German word for everybody, and somebody's name.
    const words = shareWords(context.sentence).filter(word => !named.isName(word))
    const says = (entries: readonly string[]) => words.some(word => entries.includes(word))
    // Beside a colleague's name, the company only describes the note: "the company budget".
    const meansCompany = says(EVERYBODY_WORDS) || (named.people.length === 0 && says(COMPANY_WORDS))
    return meansCompany ? shareWithCompany(slots, context) : shareWithPeople(slots, context, named)
  },
}
