import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT } from '../../../model/slots'
import { PLATFORM_NOTES_EXAMPLES } from '../examples/notes'

export const PLATFORM_NOTES = defineIntents('platform', PLATFORM_NOTES_EXAMPLES, {
  'meetings.notes.actiontask': {
    category: 'work',
    kind: 'action',
    permission: 'ai.notes.create',
    risk: 'sensitive',
    optionalSlots: [QUERY_SLOT],
  },
  'meetings.notes.share': {
    category: 'work',
    kind: 'action',
    permission: 'ai.notes.update',
    risk: 'sensitive',
    optionalSlots: [QUERY_SLOT],
  },
  'meetings.notes.find': {
    category: 'work',
    kind: 'query_search',
    permission: 'ai.notes.read',
    optionalSlots: [QUERY_SLOT, PERIOD_SLOT],
  },
  'meetings.notes.outcome': {
    category: 'work',
    kind: 'query_search',
    permission: 'ai.notes.read',
    optionalSlots: [QUERY_SLOT, PERIOD_SLOT],
  },
  'platform.attachments.use': {
    category: 'work',
    kind: 'action',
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
