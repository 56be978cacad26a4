/*
 * Defines what the assistant can do in the CRM, from counting deals to removing contacts. Each
 * intent states its kind, permission, page and a description that often lists the wording to
 * trigger on. That wording matters here, as the table of sample phrases is empty. The merged CRM
 * object is the type that the handler tables are checked against, so an intent added here needs a
 * matching handler there.
 */
import { defineIntents } from '../../model/define-intents'
import { NAME_SLOT, QUERY_SLOT } from '../../model/slots'
import { CRM_EXAMPLES } from './examples'
import { CRM_SCREENS } from './screens'

/**
 * All actions are marked 'sensitive'; queries and summaries carry no risk. Removing a contact and
 * changing its role also require 'crm.parties.read', because their handlers read the contacts to
 * find the one named. Two read-only intents ask for more than a read permission: finding
 * duplicates needs 'crm.parties.delete' and suggesting leads needs 'crm.parties.create', the
 * rights a person would need to act on the result. Search must have its query slot, while history,
 * timeline, removal and role change can start without one. The timeline is the only intent here
 * with its own answer template.
 */
const INTENTS = defineIntents('crm', CRM_EXAMPLES, {
  'crm.deals.stages': {
    category: 'sell',
    kind: 'query_list',
    description: 'Count the open deals by pipeline stage. Trigger on "deals by stage".',
    permission: 'crm.deals.read',
    navKey: 'deals',
  },
  'crm.deals.create': {
    category: 'crm',
    kind: 'action',
    description:
      'Open a deal (title, pipeline and stage, company, value, expected close, next step) on a card that is saved when approved.',
    permission: 'crm.deals.create',
    risk: 'sensitive',
    navKey: 'deals',
  },
  'crm.deals.moveStage': {
    category: 'deals',
    kind: 'action',
    description: 'Move a deal to another stage of its own pipeline, on a card.',
    permission: 'crm.deals.update',
    risk: 'sensitive',
    navKey: 'deals',
  },
  'crm.deals.nextStep': {
    category: 'deals',
    kind: 'action',
    description: "Set a deal's next step and its day, on a card.",
    permission: 'crm.deals.update',
    risk: 'sensitive',
    navKey: 'deals',
  },
  'crm.deals.history': {
    category: 'deals',
    kind: 'query_search',
    description: 'Where a deal has been: its stage changes, and who made the latest and why; nothing is changed.',
    permission: 'crm.deals.read',
    navKey: 'deals',
    optionalSlots: [QUERY_SLOT],
  },
  'crm.parties.create': {
    category: 'crm',
    kind: 'action',
    description:
      'Add companies or people to the CRM, one or many (name, e-mail, phone, job title, role), on a card that is saved when approved.',
    permission: 'crm.parties.create',
    risk: 'sensitive',
    navKey: 'contacts',
  },
  'crm.parties.remove': {
    category: 'crm',
    kind: 'action',
    description:
      'Delete the contact named in the request; existing documents still show it. Always confirmed. Trigger on "delete contact".',
    permission: 'crm.parties.delete',
    alsoRequires: ['crm.parties.read'],
    risk: 'sensitive',
    navKey: 'contacts',
    optionalSlots: [NAME_SLOT],
  },
  'crm.parties.role': {
    category: 'crm',
    kind: 'action',
    description:
      'Turn a contact into a customer or a supplier. Always confirmed. Trigger on "make a customer", "mark as supplier".',
    permission: 'crm.parties.update',
    alsoRequires: ['crm.parties.read'],
    risk: 'sensitive',
    navKey: 'contacts',
    optionalSlots: [NAME_SLOT],
  },
  'crm.parties.search': {
    category: 'crm',
    kind: 'query_search',
    description: 'Find a customer, a supplier or a person in the CRM by name. Trigger on "find in the CRM", "who is".',
    permission: 'crm.parties.read',
    navKey: 'contacts',
    requiredSlots: [QUERY_SLOT],
  },
  'crm.parties.timeline': {
    category: 'screen',
    kind: 'query_list',
    description: 'For the contact named, count and name what happened with them; nothing is changed.',
    permission: 'crm.parties.read',
    navKey: 'contacts',
    optionalSlots: [QUERY_SLOT],
    answerTemplateKey: 'ai.answer.screen.forRecord',
  },
  'crm.duplicates.find': {
    category: 'crm',
    kind: 'summarize',
    description: 'Contacts that are likely duplicates and could be merged. Reads only and merges nothing.',
    permission: 'crm.parties.delete',
    navKey: 'contacts',
  },
  'crm.leads.suggest': {
    category: 'crm',
    kind: 'summarize',
    description: "Possible leads drawn from the person's mailbox. Reads only and creates nothing.",
    permission: 'crm.parties.create',
    navKey: 'leads',
  },
  'crm.summary.show': {
    category: 'crm',
    kind: 'summarize',
    description: "The CRM's totals of people, organisations and customers, and this month's new ones.",
    permission: 'crm.parties.read',
    navKey: 'contacts',
  },
  'crm.signatures.waiting': {
    category: 'crm',
    kind: 'summarize',
    description: 'Contracts that are still to be signed. Trigger on "waiting for signature", "unsigned contracts".',
    permission: 'crm.parties.read',
    navKey: 'signatures',
  },
  'crm.signatures.signed': {
    category: 'signatures',
    kind: 'query_list',
    description: 'The contracts that everyone has signed, each with the day of its last signature.',
    permission: 'crm.parties.read',
    navKey: 'signatures',
  },
  'crm.reviews.ready': {
    category: 'crm',
    kind: 'summarize',
    description:
      'Customers who have paid and can be asked for a review. Reads only and sends nothing. Trigger on "ask for a review".',
    permission: 'crm.parties.read',
    navKey: 'contacts',
  },
  'crm.funnel.show': {
    category: 'crm',
    kind: 'summarize',
    description:
      'The funnel\'s counts, from deals down to unpaid invoices. Trigger on "sales funnel", "from deal to payment".',
    permission: 'crm.parties.read',
    navKey: 'contacts',
  },
})

/**
 * Adds the CRM screens to the intents, so that 'crm.screen.stages' can be handled in the same
 * table as the questions. On an equal id the screen would win, as it is spread last; the
 * '.screen.' part of that id keeps it apart from the intents above.
 */
export const CRM = { ...INTENTS, ...CRM_SCREENS }
