/*
 * Defines the office requests: storage used, finding a file and recent files. All three read under
 * the same permission and share one navKey.
 */
import { defineIntents } from '../../model/define-intents'
import { QUERY_SLOT } from '../../model/slots'
import { OFFICE_EXAMPLES } from './examples'

/**
 * With no screens to merge, the defined intents are exported directly. Search requires its query
 * slot because there is nothing to look for without a name; the recent list needs none, as it
 * depends on the person and not on the wording.
 */
export const OFFICE = defineIntents('office', OFFICE_EXAMPLES, {
  'office.storage.summary': {
    category: 'files',
    kind: 'summarize',
    description: 'How much file storage the company uses, against its limit. Trigger on "storage used", "space left".',
    permission: 'office.files.read',
    navKey: 'files',
  },
  'office.files.search': {
    category: 'files',
    kind: 'query_search',
    description:
      'Find a document, a spreadsheet or another file by name. Trigger on "find the file", "where is the document".',
    permission: 'office.files.read',
    navKey: 'files',
    requiredSlots: [QUERY_SLOT],
  },
  'office.files.recent': {
    category: 'files',
    kind: 'query_list',
    description: 'The files the person recently opened or changed. Trigger on "recent files", "what was I working on".',
    permission: 'office.files.read',
    navKey: 'files',
  },
})
