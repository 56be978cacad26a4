// Which record a question is about: what the server finds for the query, or else the names that hold a word of the sentence.

import { lookupEach } from '../model/choices'
import type { HandlerContext, LookupHandler } from '../model/handler'
import { listAnswer, listNameOf, resultItems } from '../model/lists'
import type { ReadKey } from '../model/read-keys'
import { MAX_CHOICES } from '../model/rows'
import { type Slots, textSlot } from '../model/slot-readers'
import { AT_SPACES, foldedWords, holdsAWord } from './fold'

export const NO_SUCH_RECORD = 'ai.write.record.none'

/** When no name fits, the first rows are offered, so that the person still gets a choice. */
function likeliest(rows: readonly unknown[], search: string, { sentence }: HandlerContext): unknown[] {
  const words = search ? [] : foldedWords(sentence, AT_SPACES)
  const named = rows.filter(row => holdsAWord(listNameOf(row), words))
  return (named.length > 0 ? named : rows).slice(0, MAX_CHOICES)
}

export async function findCandidates(slots: Slots, context: HandlerContext, key: ReadKey): Promise<unknown[]> {
  const search = textSlot(slots)
  const result = await context.read(key, search ? { search, pageSize: 25 } : { pageSize: 100 })
  return likeliest(resultItems(result), search, context)
}

/** `rows` are the keys under which a result holds its list, where that is not `items`. */
export interface RecordView {
  readonly find: { readonly call: ReadKey; readonly rows?: readonly string[] }
  readonly read: { readonly call: ReadKey; readonly args: (id: string) => unknown[]; readonly rows?: readonly string[] }
}

async function findRecords(slots: Slots, context: HandlerContext, { find }: RecordView): Promise<unknown[]> {
  const search = textSlot(slots)
  const result = await context.read(find.call, search ? { search } : {})
  return likeliest(resultItems(result, find.rows), search, context)
}

/** Answers what one record's own list holds. */
export const recordViewLookup = (view: RecordView): LookupHandler => ({
  kind: 'lookup',
  reads: [view.find.call, view.read.call],
  nothingKey: NO_SUCH_RECORD,
  lookup: async (slots, context) =>
    lookupEach(await findRecords(slots, context, view), async (row, id) => {
      const label = listNameOf(row) || id
      const result = await context.read(view.read.call, ...view.read.args(id))
      return { label, params: { name: label, ...listAnswer(view.read.rows)(result) } }
    }),
})
