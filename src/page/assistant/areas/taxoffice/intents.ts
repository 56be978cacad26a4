/*
 * Declares the tax office intents and merges them with its screens into one map. The forms and the
 * handler maps are typed against that merged map, so an intent and a screen both need an entry
 * among the handlers. The wording of a description and the range its handler reads have to agree.
 */
import { defineIntents } from '../../model/define-intents'
import { TAXOFFICE_EXAMPLES } from './examples'
import { TAXOFFICE_SCREENS } from './screens'

/**
 * The seven days named for deadlinesThisWeek match the handler's range of today plus 6. The
 * waiting question has an answer template key of its own, and the parameters for its answer come
 * from waitingAnswer. The status change lists no slots here, since its inputs are the form's
 * fields.
 */
const INTENTS = defineIntents('taxoffice', TAXOFFICE_EXAMPLES, {
  'taxoffice.summary.show': {
    category: 'reporting',
    kind: 'summarize',
    description: 'The tax practice: clients, returns due this month, overdue, awaiting approval, and the next one due.',
    permission: 'taxoffice.clients.read',
    navKey: 'summary',
  },
  'taxoffice.calendar.due': {
    category: 'reporting',
    kind: 'query_list',
    description:
      'Every client\'s filing deadlines in the coming 30 days. Trigger on "filing deadlines", "tax calendar".',
    permission: 'taxoffice.filings.read',
    navKey: 'filings',
  },
  'taxoffice.desk.deadlinesOverdue': {
    category: 'operations',
    kind: 'query_list',
    description:
      'The client filing and payment deadlines the practice tracks that are past their day and not filed or paid; trigger on "overdue deadlines".',
    permission: 'taxoffice.filings.read',
    navKey: 'deadlines',
  },
  'taxoffice.desk.deadlinesThisWeek': {
    category: 'operations',
    kind: 'query_list',
    description:
      'The client filing and payment deadlines the practice tracks that fall due in the next seven days; trigger on "deadlines this week".',
    permission: 'taxoffice.filings.read',
    navKey: 'deadlines',
  },
  'taxoffice.desk.waiting': {
    category: 'operations',
    kind: 'summarize',
    description:
      'Letters sent and not signed, documents uploaded or still missing, and fee notes not billed, across clients; trigger on "waiting for clients".',
    permission: 'taxoffice.engagements.read',
    navKey: 'deadlines',
    answerTemplateKey: 'ai.answer.taxoffice.desk.waitingNamed',
  },
  'taxoffice.deadlines.setStatus': {
    category: 'deadlines',
    kind: 'action',
    description: 'Mark a client deadline prepared, filed or paid, on a card; nothing is sent to the client.',
    permission: 'taxoffice.engagements.update',
    risk: 'sensitive',
    navKey: 'deadlines',
  },
})

/**
 * The screens are spread last, so on an equal id the screen would replace the intent.
 */
export const TAXOFFICE = { ...INTENTS, ...TAXOFFICE_SCREENS }
