import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT } from '../../../model/slots'
import { PLATFORM_NOTES_EXAMPLES } from '../examples/notes'

export const PLATFORM_NOTES = defineIntents('platform', PLATFORM_NOTES_EXAMPLES, {
  'meetings.notes.actiontask': {
    category: 'work',
    kind: 'action',
    description:
      'Make a task from an action point of one of the person\'s notes, chosen on the card. Always confirmed. Trigger on "task from my notes".',
    permission: 'ai.notes.create',
    risk: 'sensitive',
    optionalSlots: [QUERY_SLOT],
  },
  'meetings.notes.share': {
    category: 'work',
    kind: 'action',
    description:
      "Share one of the person's notes with named colleagues or the whole company. Always confirmed, the card showing the note and its readers.",
    permission: 'ai.notes.update',
    risk: 'sensitive',
    optionalSlots: [QUERY_SLOT],
  },
  'meetings.notes.find': {
    category: 'work',
    kind: 'query_search',
    description:
      'The summary and decisions of a meeting or call note, found by customer, subject or period. Only notes the person may read.',
    permission: 'ai.notes.read',
    optionalSlots: [QUERY_SLOT, PERIOD_SLOT],
  },
  'meetings.notes.outcome': {
    category: 'work',
    kind: 'query_search',
    description:
      "What is still to do, decided and open from one of the person's call or meeting notes, read from its stored analysis. Takes the latest note unless one is named; sends and creates nothing.",
    permission: 'ai.notes.read',
    optionalSlots: [QUERY_SLOT, PERIOD_SLOT],
  },
  'platform.attachments.use': {
    category: 'work',
    kind: 'action',
    description:
      "Use the attached files: product pictures matched by file name, a contact's picture, the company logo, a business card, attach or save. Confirmed on a card.",
    permission: 'office.files.create',
    anyOfPermissions: [
      'materials.items.update',
      'bizsuite.items.update',
      'accounting.items.create',
      'crm.parties.update',
      'platform.company.update',
      'contacts.attachments.update',
      'accounting.bills.create',
      'bizsuite.requisitions.create',
    ],
    risk: 'sensitive',
    optionalSlots: [QUERY_SLOT],
  },
})
