/*
 * Finds the waiting online request a sentence means and prepares its confirmation. The requests
 * are read, matched by reference or contact name, and passed on with a builder for the arguments
 * and the preview.
 */
import { planOrChoices } from '../../../model/choices'
import type { PlanHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { readArray, readId, readString } from '../../../model/readers'
import { dotted, MAX_CHOICES } from '../../../model/rows'
import { bestWordMatches } from '../../../words/candidates'
import { saysCode } from '../../../words/phrases'

const referenceOf = (request: unknown) => readString(request, 'reference')
const contactOf = (request: unknown) => readString(request, 'contactName')

function dayOf(request: unknown, field: string) {
  // Keeps the date of a timestamp: `2025-03-12T10:00` gives `2025-03-12`. An empty text gives
  // null.
  const date = readString(request, field).slice(0, 10)
  return date ? { date } : null
}

function requestsNamed(requests: readonly unknown[], sentence: string): unknown[] {
  const byReference = requests.filter(request => saysCode(sentence, referenceOf(request)))
  // A spoken reference outranks any name, so names are compared only when no reference matched.
  return byReference.length > 0 ? byReference.slice(0, MAX_CHOICES) : bestWordMatches(requests, sentence, contactOf, [])
}

/** Confirms a request that came in online. */
export const confirmRequest: PlanHandler = {
  kind: 'plan',
  call: 'rental.online.confirm',
  reads: ['rental.online.requests'],
  nothingKey: 'ai.write.rentalRequest.none',
  async plan(_, context) {
    const sentence = context.sentence?.trim()
    // Matching relies on the sentence alone, so without one nothing is read.
    if (!sentence) return null
    const waiting = readArray(await context.read('rental.online.requests', { status: 'requested' }), 'requests')
    return planOrChoices(requestsNamed(waiting, sentence), dotted('reference', 'contactName'), request => ({
      args: [readId(request)],
      preview: previewRows({
        document: referenceOf(request),
        counterparty: contactOf(request),
        name: readString(request, 'assetTypeName'),
        startsOn: dayOf(request, 'startsAt'),
        endsOn: dayOf(request, 'endsAt'),
      }),
    }))
  },
}
