import { defineIntents } from '../../model/define-intents'
import { TAXOFFICE_EXAMPLES } from './examples'
import { TAXOFFICE_SCREENS } from './screens'

const INTENTS = defineIntents('taxoffice', TAXOFFICE_EXAMPLES, {
  'taxoffice.summary.show': {
    category: 'reporting',
    kind: 'summarize',
    permission: 'taxoffice.clients.read',
    navKey: 'summary',
  },
  'taxoffice.calendar.due': {
    category: 'reporting',
    kind: 'query_list',
    permission: 'taxoffice.filings.read',
    navKey: 'filings',
  },
  'taxoffice.desk.deadlinesOverdue': {
    category: 'operations',
    kind: 'query_list',
    permission: 'taxoffice.filings.read',
    navKey: 'deadlines',
  },
  'taxoffice.desk.deadlinesThisWeek': {
    category: 'operations',
    kind: 'query_list',
    permission: 'taxoffice.filings.read',
    navKey: 'deadlines',
  },
  'taxoffice.desk.waiting': {
    category: 'operations',
    kind: 'summarize',
    permission: 'taxoffice.engagements.read',
    navKey: 'deadlines',
    answerTemplateKey: 'ai.answer.taxoffice.desk.waitingNamed',
  },
  'taxoffice.deadlines.setStatus': {
    category: 'deadlines',
    kind: 'action',
    permission: 'taxoffice.engagements.update',
    risk: 'sensitive',
    navKey: 'deadlines',
  },
})

export const TAXOFFICE = { ...INTENTS, ...TAXOFFICE_SCREENS }
