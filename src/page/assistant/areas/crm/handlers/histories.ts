/*
 * Answers what has happened with a contact or a deal. Each lookup first finds the candidate
 * records, then reads the history of a record by its id.
 */
import { lookupEach } from '../../../model/choices'
import type { LookupHandler } from '../../../model/handler'
import { resultItems } from '../../../model/lists'
import { DASH, dateTimeAt, readOrDash, readString } from '../../../model/readers'
import { findCandidates, NO_SUCH_RECORD, recordViewLookup } from '../../../words/find-records'

/**
 * The id of the contact found is the only argument of the timeline call.
 */
export const contactTimeline = recordViewLookup({
  find: { call: 'crm.parties' },
  read: { call: 'crmTimeline.forParty', args: id => [id] },
})

export const dealHistory: LookupHandler = {
  kind: 'lookup',
  localOnly: true,
  reads: ['crm.deals', 'crmDealHistory.forDeal'],
  nothingKey: NO_SUCH_RECORD,
  lookup: async (slots, context) =>
    lookupEach(await findCandidates(slots, context, 'crm.deals'), async (deal, id) => {
      const name = readString(deal, 'title')
      const changes = resultItems(await context.read('crmDealHistory.forDeal', id))
      // Takes the last entry as the latest, which relies on the call returning changes oldest
      // first.
      const latest = changes.at(-1)
      // The stage falls back to the status when the latest change names no toStage.
      return {
        label: name,
        params: {
          name,
          count: changes.length,
          stage: readString(latest, 'toStage') || readOrDash(latest, 'status'),
          when: dateTimeAt(latest, 'at') ?? DASH,
          by: readOrDash(latest, 'by'),
          reason: readOrDash(latest, 'lostReason'),
        },
      }
    }),
}
