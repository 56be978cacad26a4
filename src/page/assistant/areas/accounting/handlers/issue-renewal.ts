/*
 * Plans the issue of a renewal for a contract. Running contracts that fit the slots are looked up
 * first, and `planOrChoices` then builds the plan or offers a choice, using the same label as the
 * lookup.
 */
import { planOrChoices } from '../../../model/choices'
import type { PlanHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { dateAt, readId, readOrDash, readString } from '../../../model/readers'
import { namedBy } from '../../../model/rows'
import { findRows, NONE_TO_PICK } from '../../../words/candidates'

const labelOf = namedBy('reference', 'customerName')

/**
 * Works by exclusion: a contract with a blank or new status counts as running until that status is
 * added to this list.
 */
const isRunning = (contract: unknown) => !['ended', 'cancelled'].includes(readString(contract, 'status'))

export const issueRenewal: PlanHandler = {
  kind: 'plan',
  call: 'recurringRenewals.issue',
  reads: ['recurring.contracts.list'],
  nothingKey: NONE_TO_PICK,
  async plan(slots, context) {
    const found = await findRows(
      slots,
      context,
      'recurring.contracts.list',
      {},
      labelOf,
      ['reference', 'id'],
      isRunning,
    )
    return planOrChoices(found, labelOf, contract => ({
      args: [readId(contract)],
      preview: previewRows({
        contract: readOrDash(contract, 'reference'),
        counterparty: readString(contract, 'customerName'),
        endsOn: dateAt(contract, 'endsOn'),
      }),
    }))
  },
}
