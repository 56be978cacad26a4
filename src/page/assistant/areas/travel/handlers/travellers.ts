import { wholeCharacters } from '@velto/core/cut-text'
import { callHandler } from '../../../model/builders'
import { planOrChoices } from '../../../model/choices'
import type { PlanHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { readId, readItems, textOrNull } from '../../../model/readers'
import { MAX_CHOICES, namedBy } from '../../../model/rows'
import { periodStart, type Slots } from '../../../model/slot-readers'
import type { SlotValue } from '../../../model/slots'
import { lowerCase } from '../../../words/phrases'
import { travellersAnswer } from './answers'

const MAX_SEARCH_LENGTH = 60

/** Goes on to the next slot when one has no usable value. */
function slotValueText(slots: Slots, types: readonly SlotValue['type'][]): string {
  for (const { type, value } of slots) {
    const text = typeof value === 'string' ? value.trim() || null : textOrNull(value, 'text')
    if (types.includes(type) && text !== null) return text.trim()
  }
  return ''
}

const documentNumberIn = (sentence: string) => /\b[A-Z]{0,3}\d[A-Z\d]{4,14}\b/.exec(sentence.toUpperCase())?.[0] ?? ''

const dateInSentence = (slots: Slots, sentence: string) =>
  /\b\d{4}-\d{2}-\d{2}\b/.exec(sentence)?.[0] ?? periodStart(slots) ?? ''

const fullNameOf = namedBy('fullName')

/** Where the traveller's full name stands in the sentence, or -1. */
function placeOf(traveller: unknown, sentence: string): number {
  const name = lowerCase(fullNameOf(traveller))
  return name ? lowerCase(sentence).indexOf(name) : -1
}

function travellersNamed(travellers: readonly unknown[], slots: Slots, sentence: string): unknown[] {
  const given = lowerCase(slotValueText(slots, ['person', 'text']))
  return travellers.filter(
    traveller => placeOf(traveller, sentence) >= 0 || (given && lowerCase(fullNameOf(traveller)).includes(given)),
  )
}

export const findTraveller = callHandler(
  'travel.travellers.list',
  slots => [
    { search: wholeCharacters(slotValueText(slots, ['person', 'text', 'record']), MAX_SEARCH_LENGTH), pageSize: 10 },
  ],
  travellersAnswer,
)

export const addPassport: PlanHandler = {
  kind: 'plan',
  call: 'travelTravellers.papers.add',
  reads: ['travel.travellers.list'],
  nothingKey: 'ai.write.travellerPassport.none',
  async plan(slots, context) {
    const { sentence = '' } = context
    const number = documentNumberIn(sentence)
    const expiryDate = dateInSentence(slots, sentence)
    if (!number || !expiryDate) return null

    const name = slotValueText(slots, ['person', 'text']) || sentence.replace(number, '').replace(expiryDate, '')
    const result = await context.read('travel.travellers.list', {
      search: wholeCharacters(name.trim(), MAX_SEARCH_LENGTH),
      pageSize: 20,
    })
    const travellers = travellersNamed(readItems(result), slots, sentence)
    if (travellers.length > MAX_CHOICES) return null

    const planOf = (traveller: unknown) => ({
      args: [readId(traveller), { kind: 'passport', number, expiryDate }],
      preview: previewRows({
        name: fullNameOf(traveller),
        document: number,
        endsOn: { date: expiryDate },
      }),
    })
    return planOrChoices(travellers, fullNameOf, planOf, previewRows({ document: number }))
  },
}

/** The companion is recorded on whoever is named first. */
export const linkCompanion: PlanHandler = {
  kind: 'plan',
  call: 'travelTravellers.people.add',
  reads: ['travel.travellers.list'],
  nothingKey: 'ai.write.travellerCompanion.none',
  async plan(_, context) {
    const { sentence = '' } = context
    const named = readItems(await context.read('travel.travellers.list', { pageSize: 100 }))
      .filter(row => placeOf(row, sentence) >= 0)
      .toSorted((one, other) => placeOf(one, sentence) - placeOf(other, sentence))
    if (named.length !== 2 || !named.every(row => readId(row))) return null
    const [traveller, companion] = named
    return {
      args: [readId(traveller), { otherId: readId(companion), relation: 'other', travelsWith: true }],
      preview: previewRows({
        name: fullNameOf(traveller),
        counterparty: fullNameOf(companion),
      }),
    }
  },
}
