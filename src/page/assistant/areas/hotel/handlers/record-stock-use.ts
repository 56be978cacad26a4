/*
 * Plans a stock deduction from a typed sentence such as "we used 4 bottles of water in room 204".
 * The quantity comes from a slot, while the item and the place are found by matching the sentence
 * against lists read from the server. Several matching items become choices that share quantity,
 * note and place.
 */
import { wholeCharacters } from '@velto/core/cut-text'
import { planOrChoices } from '../../../model/choices'
import type { HandlerContext, PlanHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { listOf, readId, readItems, readString } from '../../../model/readers'
import { MAX_CHOICES } from '../../../model/rows'
import { numberSlot } from '../../../model/slot-readers'
import { codeWords, saysCode } from '../../../words/phrases'

const MAX_NOTE_LENGTH = 255

const nameOf = (row: unknown) => readString(row, 'name')

const stockWords = (text: string) => codeWords(text, 3)

/** Every word of the name must be there, in one of its forms. */
function saysName(sentence: string, name: string, formsOf = (word: string) => [word]): boolean {
  const said = stockWords(sentence)
  const words = stockWords(name)
  // An empty name must not match: every() on an empty list is true.
  return words.length > 0 && words.every(word => formsOf(word).some(form => said.includes(form)))
}

/**
 * For "towel" it accepts "towel" and "towels"; for "towels" it also accepts "towel".
 */
const singularOrPlural = (word: string) => [word, `${word}s`, word.replace(/s$/, '')]

async function itemsNamed(sentence: string, context: HandlerContext): Promise<unknown[]> {
  // An item matches by its sku or its name, and only hotel stock is considered.
  return readItems(await context.read('materials.items', { pageSize: 200 }))
    .filter(item => readString(item, 'facet.kind') === 'hotel_stock')
    .filter(item => saysCode(sentence, readString(item, 'sku')) || saysName(sentence, nameOf(item), singularOrPlural))
}

/** A room, else an outlet, else the hotel as a whole. */
async function placeNamed(sentence: string, context: HandlerContext) {
  // Rooms come first, so a sentence naming both a room and an outlet is booked to the room.
  // Outlets are read only when no room matches.
  const rooms = readItems(await context.read('hotel.rooms.list', { pageSize: 500 }))
  const room = rooms.find(row => saysCode(sentence, readString(row, 'roomNumber')))
  if (room) return { where: { roomId: readId(room) }, usedIn: readString(room, 'roomNumber') }
  const outlet = listOf(await context.read('hotel.fnb.outlets')).find(row => saysName(sentence, nameOf(row)))
  if (outlet) return { where: { outletId: readId(outlet) }, usedIn: nameOf(outlet) }
  return { where: {}, usedIn: context.text('ai.write.stockUse.hotel', {}) }
}

export const recordStockUse: PlanHandler = {
  kind: 'plan',
  call: 'hotel.stock.consume',
  reads: ['materials.items', 'hotel.rooms.list', 'hotel.fnb.outlets'],
  nothingKey: 'ai.write.stockUse.none',
  async plan(slots, context) {
    const quantity = numberSlot(slots, 'quantity') ?? 0
    const { sentence } = context
    // A missing quantity became 0 and stops here, before any server read.
    if (quantity <= 0 || !sentence) return null
    const items = await itemsNamed(sentence, context)
    // Too many matches end the plan just like none.
    if (items.length === 0 || items.length > MAX_CHOICES) return null

    const { where, usedIn } = await placeNamed(sentence, context)
    const note = wholeCharacters(sentence.trim(), MAX_NOTE_LENGTH)
    const use = { usedIn, quantityUsed: quantity }
    return planOrChoices(
      items,
      item => `${nameOf(item)} (${readString(item, 'sku')})`,
      item => ({
        args: [readString(item, 'facet.sourceId'), quantity, note, where],
        preview: previewRows({ name: nameOf(item), ...use }),
      }),
      previewRows(use),
    )
  },
}
