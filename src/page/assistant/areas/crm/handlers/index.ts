/*
 * Gathers the CRM handlers into one table keyed by intent id, type-checked against CRM: read-only
 * questions, two planned changes, two history lookups and four forms.
 */
import { FORM } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { CRM } from '../intents'
import { addPartyRole, removeParty } from './change-party'
import { contactTimeline, dealHistory } from './histories'
import { CRM_QUESTIONS } from './questions'

/**
 * Ids must match the intents exactly, since they are the only link between the two.
 */
export const CRM_HANDLERS = {
  ...CRM_QUESTIONS,
  'crm.parties.role': addPartyRole,
  'crm.parties.remove': removeParty,
  'crm.parties.timeline': contactTimeline,
  'crm.deals.history': dealHistory,
  'crm.parties.create': FORM,
  'crm.deals.create': FORM,
  'crm.deals.moveStage': FORM,
  'crm.deals.nextStep': FORM,
} satisfies HandlersOf<typeof CRM>
