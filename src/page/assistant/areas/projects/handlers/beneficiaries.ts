/*
 * Answers a question about beneficiaries by reading them across projects, optionally narrowed by a
 * search text, and shaping each row for the assistant.
 */
import { itemsOutOf, limitOr, toolHandler } from '../../../agent/define-tools'
import { filledOrNull, isTrue, readItems, readNumber, readNumberAt, readString } from '../../../model/readers'
import { textSlot } from '../../../model/slot-readers'

const ANY_PROJECT = undefined

/**
 * An erased person keeps a row with the name set to null, so the counts still hold.
 */
function beneficiaryRow(row: unknown) {
  const erased = isTrue(row, 'erased')
  return {
    name: erased ? null : filledOrNull(row, 'name'),
    erased,
    kind: readString(row, 'kind'),
    householdSize: readNumberAt(row, 'householdSize'),
    location: filledOrNull(row, 'location'),
    aidGiven: readNumber(row, 'servicesCount'),
    consentActive: isTrue(row, 'consentActive'),
  }
}

export const beneficiaries = toolHandler('projects.beneficiaries.list', {
  call: 'projects.beneficiaries.list',
  // The search is the second argument, so the first must be filled with `undefined`.
  args: slots => (textSlot(slots) ? [ANY_PROJECT, textSlot(slots)] : []),
  answerParams: result => ({ count: readItems(result).length }),
  async run(args, context) {
    const rows = readItems(await context.read('projects.beneficiaries.list', ANY_PROJECT, args.query))
    // `count` is the full number read, even when the rows stop at the limit of 50.
    return { count: rows.length, ...itemsOutOf(rows.length, rows.slice(0, limitOr(args, 50)).map(beneficiaryRow)) }
  },
})
