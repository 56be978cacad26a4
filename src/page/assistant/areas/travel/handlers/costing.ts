// A group quotation's price per person depends on the size of the group.

import { answerOrChoices, planOrChoices } from '../../../model/choices'
import type { HandlerContext, LookupHandler, Money, PlanHandler } from '../../../model/handler'
import { namedRows } from '../../../model/lists'
import { isPrecision } from '../../../model/money'
import { previewRows } from '../../../model/preview'
import {
  DASH,
  isTrue,
  readArray,
  readItems,
  readMoney,
  readNumber,
  readNumberAt,
  readString,
} from '../../../model/readers'
import { MAX_CHOICES, spaced } from '../../../model/rows'
import { NONE_TO_PICK } from '../../../words/candidates'
import { containsAny, phrases } from '../../../words/phrases'
import { QUOTE_REFERENCE, recordReference } from './record-reference'

/**
 * An entry also catches longer forms of a word: "kid" matches in "2 kids".
 */
const CHILD_WORDS = phrases(
  'child, children, kid, طفل, أطفال, اطفال, enfant, niño, niños, kind, kinder, çocuk, дет, ребён',
)
const SINGLE_WORDS = phrases(
  'single, singles, مفرد, مفردة, individuel, individuelle, individual, einzel, tek, одномест',
)

/**
 * This object is sent as it is to both the recost read and the final save, so its field names are
 * part of those calls.
 */
interface PartySize {
  readonly adults: number
  readonly children: number
  readonly singles: number
}

/** Digits without grouping, then the currency. */
export function minorUnitsText({ amount, currency, precision }: Money): string {
  if (!isPrecision(precision)) return DASH
  const digits = String(Math.abs(amount)).padStart(precision + 1, '0')
  const figure = precision === 0 ? digits : `${digits.slice(0, -precision)}.${digits.slice(-precision)}`
  return `${amount < 0 ? '-' : ''}${figure} ${currency}`
}

/** The two words after a number say what it counts; the first plain number is the adults. */
export function parsePartySize(sentence: string, reference: string): PartySize | undefined {
  // The reference is removed first so that its digits cannot be counted as people. Arabic-Indic
  // digits are then replaced by their position in the digit string, which equals their value.
  const words = (reference ? sentence.replaceAll(reference, ' ') : sentence)
    .replace(/[٠-٩]/g, digit => String('٠١٢٣٤٥٦٧٨٩'.indexOf(digit)))
    .toLocaleLowerCase()
    .split(/[\s,;.]+/)
  let adults: number | undefined
  let children = 0
  let singles = 0
  for (const [place, word] of words.entries()) {
    // Numbers of more than three digits are passed over, so a year such as 2025 is not taken for a
    // group size.
    if (!/^\d{1,3}$/.test(word)) continue
    const following = words.slice(place + 1, place + 3).join(' ')
    // In "16 people, 1 single room" the 16 is followed by "people 1" and becomes the adults, while
    // the 1 is followed by "single room" and becomes the singles. Because of ??=, a later plain
    // number, such as the 7 in "7 nights", leaves the adults unchanged.
    if (containsAny(following, CHILD_WORDS)) children = Number(word)
    else if (containsAny(following, SINGLE_WORDS)) singles = Number(word)
    else adults ??= Number(word)
  }
  // Children or singles alone do not make a party; without a number of adults the result is
  // undefined.
  return adults === undefined ? undefined : { adults, children, singles }
}

const partyText = ({ adults, children, singles }: PartySize) => `${adults} + ${children} · ${singles}`

/**
 * With an empty search the filter is left out, so the sheets are listed without one.
 */
const readSheets = async (search: string, context: HandlerContext) =>
  readItems(await context.read('travelCosting.sheet.sheets', search ? { search } : {}))

const sheetLabel = spaced('number', 'title')

/**
 * A row without a max is open-ended: a min of 10 gives "10+", while 2 and 9 give "2-9". A missing
 * min reads as 0, and a missing price leaves nothing after the colon.
 */
function priceLine(row: unknown): string {
  const max = readNumberAt(row, 'max')
  const price = readMoney(row, 'perPerson')
  return `${readNumber(row, 'min')}${max === null ? '+' : `-${max}`}: ${price ? minorUnitsText(price) : ''}`
}

export const pricesByGroupSize: LookupHandler = {
  kind: 'lookup',
  reads: ['travelCosting.sheet.sheets'],
  nothingKey: NONE_TO_PICK,
  async lookup(slots, context) {
    // No reference is required here: the first MAX_CHOICES sheets are then offered.
    const sheets = await readSheets(recordReference(slots, context.sentence, QUOTE_REFERENCE), context)
    return answerOrChoices(
      sheets.slice(0, MAX_CHOICES).map(sheet => ({
        label: sheetLabel(sheet),
        params: { number: readString(sheet, 'number'), ...namedRows(readArray(sheet, 'grid'), priceLine) },
      })),
    )
  },
}

/** Undefined for a sheet that cannot be costed for this party: the others are still offered. */
async function recost(sheet: unknown, party: PartySize, context: HandlerContext) {
  const quoteId = readString(sheet, 'quoteId')
  if (!quoteId) return undefined
  // A failed read is caught here so that one refused sheet does not end the whole plan.
  try {
    return {
      sheet,
      quoteId,
      total: readMoney(await context.read('travelCosting.sheet.recost', quoteId, party), 'result.total'),
    }
  } catch {
    return undefined
  }
}

export const saveFinalNumbers: PlanHandler = {
  kind: 'plan',
  call: 'travelCosting.sheet.saveFinal',
  reads: ['travelCosting.sheet.sheets', 'travelCosting.sheet.recost'],
  nothingKey: NONE_TO_PICK,
  async plan(slots, context) {
    const reference = recordReference(slots, context.sentence, QUOTE_REFERENCE)
    const party = parsePartySize(context.sentence ?? '', reference)
    // The party is needed for both the recost and the save, so the plan stops before any read
    // without it.
    if (!party) return null

    // Sheets whose final numbers cannot be edited are removed before the cut, so they take no
    // place among the MAX_CHOICES that are costed.
    const editable = (await readSheets(reference, context)).filter(sheet => isTrue(sheet, 'finalEditable'))
    const costed = []
    // Sheets are costed one after another, which keeps their order in the choices.
    for (const sheet of editable.slice(0, MAX_CHOICES)) costed.push(await recost(sheet, party, context))

    // Failed sheets are dropped here. A sheet that was costed but has no readable total stays,
    // with a null amount in the preview.
    return planOrChoices(
      costed.filter(candidate => candidate !== undefined),
      ({ sheet }) => sheetLabel(sheet),
      ({ sheet, quoteId, total }) => ({
        args: [quoteId, party],
        preview: previewRows({
          document: readString(sheet, 'number'),
          request: partyText(party),
          amount: total ?? null,
        }),
      }),
    )
  },
}
