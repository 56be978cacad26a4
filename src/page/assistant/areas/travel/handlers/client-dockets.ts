/*
 * Answers which open dockets a client has. Clients are found first, by the text slot or else by
 * words of the sentence, and then the dockets of each one kept are read by client id. The result
 * is one labelled answer per client, with a count and the first names.
 */
import { lookupEach } from '../../../model/choices'
import type { HandlerContext, LookupHandler } from '../../../model/handler'
import { resultItems } from '../../../model/lists'
import { readString } from '../../../model/readers'
import { firstNames, MAX_CHOICES, namedBy } from '../../../model/rows'
import { type Slots, textSlot } from '../../../model/slot-readers'
import { NO_SUCH_RECORD } from '../../../words/find-records'
import { AT_SPACES, foldedWords, holdsAWord } from '../../../words/fold'

const CLOSED_STATUSES = new Set(['completed', 'cancelled'])

/** Offers nobody when no name fits, unlike `findCandidates`. */
async function findTravelClients(slots: Slots, context: HandlerContext): Promise<unknown[]> {
  const search = textSlot(slots)
  if (search) return resultItems(await context.read('travel.clients.list', { search, pageSize: 25 }))
  // Without a slot, one page of clients is read and matched here against the words of the
  // sentence. If no words are left, nothing is read.
  const words = foldedWords(context.sentence, AT_SPACES)
  if (words.length === 0) return []
  const clients = resultItems(await context.read('travel.clients.list', { pageSize: 100 }))
  return clients.filter(client => holdsAWord(readString(client, 'name'), words))
}

/**
 * A docket without a status counts as open, since just the closed statuses are excluded. One with
 * neither number nor title is dropped, and so is missing from the total too.
 */
const openDocketNames = (dockets: unknown) =>
  resultItems(dockets)
    .filter(docket => !CLOSED_STATUSES.has(readString(docket, 'status')))
    .map(namedBy('docketNumber', 'title'))
    .filter(Boolean)

export const clientDockets: LookupHandler = {
  kind: 'lookup',
  reads: ['travel.clients.list', 'travel.dockets.list'],
  nothingKey: NO_SUCH_RECORD,
  // The clients are cut to MAX_CHOICES first, because each one costs a further read of its
  // dockets.
  lookup: async (slots, context) =>
    lookupEach((await findTravelClients(slots, context)).slice(0, MAX_CHOICES), async (client, clientId) => {
      const name = readString(client, 'name')
      const names = openDocketNames(await context.read('travel.dockets.list', { clientId, pageSize: 50 }))
      return { label: name, params: { name, total: names.length, top: firstNames(names) } }
    }),
}
