import { planOrChoices } from '../../../model/choices'
import type { PlanHandler, PlannedWrite } from '../../../model/handler'
import { previewRows, repeatedRows } from '../../../model/preview'
import { readId, readItems, readMoney, readString } from '../../../model/readers'
import { dotted, MAX_CHOICES } from '../../../model/rows'
import { NONE_TO_PICK } from '../../../words/candidates'
import { DOCKET_REFERENCE, recordReference } from './record-reference'

function isNamed(advance: unknown, reference: string, sentence: string): boolean {
  const lower = (field: string) => readString(advance, field).toLocaleLowerCase()
  if (reference && (reference === lower('number') || reference === lower('docketNumber'))) return true
  const [firstName] = lower('supplierName').split(/\s+/)
  return Boolean(firstName && sentence.includes(firstName))
}

function settlementOf(advance: unknown): PlannedWrite {
  const balances = ['returned', 'paid']
    .flatMap(field => readMoney(advance, field) ?? [])
    .filter(({ amount }) => amount > 0)
  return {
    args: [readId(advance), {}],
    preview: [
      ...previewRows({
        document: readString(advance, 'number'),
        counterparty: readString(advance, 'supplierName'),
        amount: readMoney(advance, 'spent') ?? null,
      }),
      ...repeatedRows('outstanding', balances),
    ],
  }
}

/** Settles a guide's cash advance from its expenses. Posting the money stays a step of its own. */
export const settleAdvance: PlanHandler = {
  kind: 'plan',
  call: 'travelGuideAdvances.advances.settle',
  reads: ['travelGuideAdvances.advances.list'],
  nothingKey: NONE_TO_PICK,
  async plan(slots, context) {
    const { sentence = '' } = context
    const reference = recordReference(slots, sentence, DOCKET_REFERENCE).toLocaleLowerCase()
    const open = readItems(await context.read('travelGuideAdvances.advances.list', { status: 'open' }))
    const named = open.filter(advance => isNamed(advance, reference, sentence.toLocaleLowerCase()))
    return planOrChoices(
      (named.length > 0 ? named : open).slice(0, MAX_CHOICES),
      dotted('number', 'supplierName'),
      settlementOf,
    )
  },
}
