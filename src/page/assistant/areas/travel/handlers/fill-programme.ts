/*
 * Plans a first programme for a docket from the services it already holds. The docket is looked up
 * by the reference in the request, and each match is checked for existing days before days are
 * drafted from its services. Dockets that yield days become the candidates, and approving one
 * saves those same days.
 */
import { planOrChoices } from '../../../model/choices'
import type { HandlerContext, PlanHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { readArray, readId, readItems, readString } from '../../../model/readers'
import { MAX_CHOICES } from '../../../model/rows'
import { NONE_TO_PICK } from '../../../words/candidates'
import { DOCKET_REFERENCE, recordReference } from './record-reference'

/** No days for a docket that has a programme already: it is never written over. */
async function draftDays(id: string, context: HandlerContext): Promise<unknown[]> {
  // The existing programme must be read first: any day in it ends the work here, before a draft is
  // requested. A docket without an id is not read at all.
  if (!id || readArray(await context.read('travelProgrammes.docket.get', id), 'days').length > 0) return []
  return readArray(await context.read('travelProgrammes.docket.fromServices', id), 'days')
}

export const fillProgramme: PlanHandler = {
  kind: 'plan',
  call: 'travelProgrammes.docket.save',
  reads: ['travel.dockets.list', 'travelProgrammes.docket.get', 'travelProgrammes.docket.fromServices'],
  nothingKey: NONE_TO_PICK,
  async plan(slots, context) {
    const search = recordReference(slots, context.sentence, DOCKET_REFERENCE)
    // Without a reference, nothing is read and no docket is guessed.
    if (!search) return null

    const dockets = readItems(await context.read('travel.dockets.list', { search, pageSize: MAX_CHOICES }))
    const drafts = []
    for (const docket of dockets.slice(0, MAX_CHOICES)) {
      const id = readId(docket)
      const days = await draftDays(id, context)
      // A docket whose programme is already written, or whose services give no days, returns an
      // empty list and is not offered.
      if (days.length > 0) drafts.push({ id, number: readString(docket, 'docketNumber'), days })
    }

    return planOrChoices(
      drafts,
      ({ number }) => number,
      ({ id, number, days }) => ({
        args: [id, { language: 'en', days }],
        preview: previewRows({
          document: number,
          listedOf: { listed: days.length, of: days.length },
        }),
      }),
    )
  },
}
