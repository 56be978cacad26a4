/*
 * Tells how the contacts that match the person's words stand on consent. Candidates come from the
 * contact list, then the standing of each is read by its id and turned into a word key.
 */
import { lookupEach } from '../../../model/choices'
import type { LookupHandler } from '../../../model/handler'
import { readString } from '../../../model/readers'
import { namedBy } from '../../../model/rows'
import { findCandidates, NO_SUCH_RECORD } from '../../../words/find-records'

/**
 * Only these reasons may become part of a key; another value falls through to the consent state.
 */
const STOP_REASONS = new Set(['unsubscribed', 'bounced', 'complained', 'manual'])

/** A stop outweighs a consent that still stands. */
function consentWord(standing: unknown): string {
  const stopReason = readString(standing, 'stopReason')
  // A contact who bounced after granting consent gives 'outreach.reason.bounced'.
  if (STOP_REASONS.has(stopReason)) return `outreach.reason.${stopReason}`
  const state = readString(standing, 'state')
  // A state other than these two, or none, reads as neverAsked.
  return `outreach.consent.${state === 'granted' || state === 'withdrawn' ? state : 'neverAsked'}`
}

export const consentStanding: LookupHandler = {
  kind: 'lookup',
  reads: ['marketing.contacts.list', 'marketing.consent.standing'],
  nothingKey: NO_SUCH_RECORD,
  lookup: async (slots, context) =>
    lookupEach(await findCandidates(slots, context, 'marketing.contacts.list'), async (contact, id) => {
      const name = namedBy('name', 'email')(contact)
      const word = consentWord(await context.read('marketing.consent.standing', id))
      return { label: name, params: { name, state: { word } } }
    }),
}
