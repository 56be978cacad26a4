/*
 * Prepares the drafting of work orders for one sales order without creating anything itself. The
 * order number comes from the slots or from the sentence, the production plan is read once, and
 * its lines are narrowed to those of that order with something to make. The result holds the
 * arguments for 'manufacturing.createPlanWorkOrders' and a preview, either ready as it is or as
 * one choice for each location.
 */
import type { PlanHandler } from '../../../model/handler'
import { previewRows, repeatedRows } from '../../../model/preview'
import { readArray, readAt, readId, readNumber, readNumberAt, readString, readTrimmed } from '../../../model/readers'
import { MAX_CHOICES } from '../../../model/rows'
import { recordCode, type Slots } from '../../../model/slot-readers'
import { itemName } from './answers'

/** Such as "SO-1042" or "SO-2025-17". */
const ORDER_NUMBER = /(?<![A-Za-z\d])[A-Za-z]{1,6}-\d{1,8}(?:-\d{1,6})?(?![A-Za-z\d])/

/**
 * The slot wins over the sentence, where only the first match counts: "plan SO-1042 and SO-1050"
 * gives "SO-1042". The lookarounds stop a match from starting or ending inside a longer run of
 * letters or digits.
 */
const salesOrderReference = (slots: Slots, sentence = '') =>
  recordCode(slots).trim() || (ORDER_NUMBER.exec(sentence)?.[0] ?? '')

/** 125 at scale 1 is "12.5". Works on the digits, so nothing is rounded. */
function scaledQuantityText(scaled: unknown): string {
  const quantity = readNumberAt(scaled, 'quantity')
  const scale = readNumber(scaled, 'scale')
  // An unusable quantity or scale gives an empty text instead of a wrong number.
  if (quantity === null || !Number.isInteger(quantity) || !Number.isInteger(scale) || scale < 0 || scale > 9) return ''
  // The padding leaves at least one digit before the point: 5 at scale 2 becomes "005" and ends as
  // "0.05". The sign is kept out of the digits and put back at the end.
  const digits = String(Math.abs(quantity)).padStart(scale + 1, '0')
  const point = digits.length - scale
  // Trailing zeros go, and the point goes with them when nothing is left: 120 at scale 2 gives
  // "1.2", and 200 gives "2".
  const fraction = digits.slice(point).replace(/0+$/, '')
  return `${quantity < 0 ? '-' : ''}${digits.slice(0, point)}${fraction && `.${fraction}`}`
}

/**
 * The number matches in any letter case, the id only exactly.
 */
const isOfOrder = (line: unknown, reference: string) =>
  readString(line, 'salesOrderNumber').toLowerCase() === reference.toLowerCase() ||
  readString(line, 'salesOrderId') === reference

/**
 * The quantity is still scaled here, which is fine for this test, as scaling doesn't change the
 * sign. A line without an id is left out because the ids are what gets sent.
 */
const needsMaking = (line: unknown) => readString(line, 'lineId') !== '' && readNumber(line, 'suggested.quantity') > 0

/**
 * Such as "Flour × 12.5".
 */
const lineText = (line: unknown) => `${itemName(line)} × ${scaledQuantityText(readAt(line, 'suggested'))}`

/** Drafts the work orders that the production plan suggests for one sales order. */
export const planWorkOrders: PlanHandler = {
  kind: 'plan',
  call: 'manufacturing.createPlanWorkOrders',
  reads: ['manufacturing.productionPlan'],
  nothingKey: 'ai.write.planWorkOrders.none',
  async plan(slots, context) {
    const reference = salesOrderReference(slots, context.sentence)
    // Stops before the read, so the plan isn't fetched when no order is named.
    if (!reference) return null
    const plan = await context.read('manufacturing.productionPlan')
    const lines = readArray(plan, 'lines').filter(line => isOfOrder(line, reference) && needsMaking(line))
    const locations = readArray(plan, 'locations').filter(location => readId(location))
    // More locations than MAX_CHOICES also ends in null, since leaving some out would hide places
    // the person might want.
    if (lines.length === 0 || locations.length === 0 || locations.length > MAX_CHOICES) return null

    // The filter has left only lines of the wanted order, so the first one can supply its id,
    // number and customer.
    const [first] = lines
    const order = {
      salesOrderId: readString(first, 'salesOrderId'),
      lineIds: lines.map(line => readString(line, 'lineId')),
    }
    const preview = [
      ...previewRows({
        document: readString(first, 'salesOrderNumber'),
        counterparty: readTrimmed(first, 'customer') || null,
      }),
      ...repeatedRows('name', lines.map(lineText)),
    ]
    // With a single location there is nothing to ask, and the order is sent without a locationId.
    if (locations.length === 1) return { args: [order], preview }
    // Each choice carries complete arguments of its own, the same order with a different
    // locationId, so the args beside the choices stay empty.
    const choices = locations.map(location => ({
      label: readString(location, 'name') || readString(location, 'code'),
      args: [{ ...order, locationId: readId(location) }],
      preview,
    }))
    return { args: [], preview, choices }
  },
}
