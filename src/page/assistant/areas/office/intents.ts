import { defineIntents } from '../../model/define-intents'
import { QUERY_SLOT } from '../../model/slots'
import { OFFICE_EXAMPLES } from './examples'

export const OFFICE = defineIntents('office', OFFICE_EXAMPLES, {
  'office.storage.summary': {
    category: 'files',
    kind: 'summarize',
    permission: 'office.files.read',
    navKey: 'files',
  },
  'office.files.search': {
    category: 'files',
    kind: 'query_search',
    permission: 'office.files.read',
    navKey: 'files',
    requiredSlots: [QUERY_SLOT],
  },
  'office.files.recent': {
    category: 'files',
    kind: 'query_list',
    permission: 'office.files.read',
    navKey: 'files',
  },
})
