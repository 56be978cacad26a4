/*
 * Prepares two changes to a contact: removing it and giving it a role. Both look up the contacts
 * that fit the request, then return either a plan with call arguments and a preview, or choices
 * when the contact is not settled. Nothing is changed here; the plan only describes the call.
 */
import { planOrChoices } from '../../../model/choices'
import type { HandlerContext, PlanHandler, PlanResult } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { readId, readString } from '../../../model/readers'
import { namedBy } from '../../../model/rows'
import type { Slots } from '../../../model/slot-readers'
import { findRows, NONE_TO_PICK } from '../../../words/candidates'
import { firstNamedIn, phrases } from '../../../words/phrases'

/** Tried in this order. */
const PARTY_KIND_WORDS = {
  vendor: phrases('vendor, supplier, مورد, مورّد, fournisseur, proveedor, lieferant, tedarikçi, tedarikci, поставщик'),
  customer: phrases('customer, client, عميل, زبون, kunde, müşteri, musteri, клиент'),
}

/**
 * "Mark as supplier" gives 'vendor'; a missing sentence is treated as empty.
 */
const partyKindOf = (sentence = '') => firstNamedIn(sentence.toLocaleLowerCase(), PARTY_KIND_WORDS)

const partyLabel = namedBy('name', 'parentName', 'email')

const findParties = (slots: Slots, context: HandlerContext) =>
  findRows(slots, context, 'crm.parties', {}, namedBy('name'), ['partyCode', 'email'])

/**
 * The contact's id comes first, then any further arguments: removal sends [id], a role change [id,
 * 'vendor'].
 */
const partyPlan = (parties: readonly unknown[], outcome: string, ...furtherArgs: string[]): PlanResult =>
  planOrChoices(parties, partyLabel, party => ({
    args: [readId(party), ...furtherArgs],
    preview: previewRows({ name: readString(party, 'name'), outcome }),
  }))

export const removeParty: PlanHandler = {
  kind: 'plan',
  call: 'crm.removeParty',
  reads: ['crm.parties'],
  nothingKey: NONE_TO_PICK,
  plan: async (slots, context) =>
    partyPlan(await findParties(slots, context), context.text('ai.write.contactRemove.outcome', {})),
}

/** Makes a contact a customer or a supplier. */
export const addPartyRole: PlanHandler = {
  kind: 'plan',
  call: 'crm.addPartyRole',
  reads: ['crm.parties'],
  nothingKey: NONE_TO_PICK,
  async plan(slots, context) {
    const role = partyKindOf(context.sentence)
    // Checked before the contacts are read, so an unclear role costs no read and gets its own
    // message.
    if (!role) return { nothing: 'ai.write.contactRole.none' }
    // The role is both the end of the text key and a call argument, so renaming a key of
    // PARTY_KIND_WORDS affects both.
    return partyPlan(await findParties(slots, context), context.text(`ai.write.contactRole.${role}`, {}), role)
  },
}
