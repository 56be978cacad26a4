/*
 * Declares the intents for the journal, chart of accounts, recurring entries, lock dates, period
 * closing and payroll postings. Two of them are actions, posting a journal entry and adding
 * accounts, and both are marked 'sensitive'. The rest are 'query_list' entries whose descriptions
 * stress that they post, close or change nothing. The map is merged into ACCOUNTING under ids that
 * the answer tests use too.
 */
import { defineIntents } from '../../../model/define-intents'
import { AMOUNT_SLOT } from '../../../model/slots'
import { ACCOUNTING_LEDGER_EXAMPLES } from '../examples/ledger'

/**
 * Posting requires AMOUNT_SLOT, and no other entry here takes a slot. Two pairs are easy to mix
 * up: recurring.due lists what should be posted now, recurring.schedule shows the templates with
 * their next run, and entries.prepared holds journals awaiting approval or posting. The payroll
 * entries share a navKey but not a permission: remap needs postingMap.read, split needs
 * accounts.read. In the lock answer an unset date does not count, so a sales date with a null bank
 * date gives a total of 1.
 */
export const ACCOUNTING_LEDGER = defineIntents('accounting', ACCOUNTING_LEDGER_EXAMPLES, {
  'accounting.journal.post': {
    category: 'ledger',
    kind: 'action',
    description:
      'Post a manual journal entry to the ledger. Always confirmed first. Trigger on "post a journal entry".',
    permission: 'accounting.journal.create',
    risk: 'sensitive',
    navKey: 'journal-entries',
    requiredSlots: [AMOUNT_SLOT],
  },
  'accounting.accounts.create': {
    category: 'ledger',
    kind: 'action',
    description: 'Add one account or a list to the chart of accounts (code, name, type) on a card, saved on Approve.',
    permission: 'accounting.accounts.create',
    risk: 'sensitive',
    navKey: 'chart-of-accounts',
  },
  'accounting.chart.cleanup': {
    category: 'finance',
    kind: 'query_list',
    description: 'Open the chart of accounts for bulk tidying or an import. Reads only and changes nothing.',
    permission: 'accounting.accounts.read',
    navKey: 'chart-of-accounts',
  },
  'accounting.recurring.due': {
    category: 'finance',
    kind: 'query_list',
    description:
      'Recurring journals, transfers, bills and expenses that are due. Reads only: a person posts them. Trigger on "recurring entries due".',
    permission: 'accounting.journal.read',
    navKey: 'journal-entries',
  },
  'accounting.recurring.schedule': {
    category: 'finance',
    kind: 'query_list',
    description: 'The recurring templates: when each runs next, and which are paused or ended. Read only.',
    permission: 'accounting.journal.read',
    navKey: 'journal-entries',
  },
  'accounting.entries.prepared': {
    category: 'finance',
    kind: 'query_list',
    description: 'Journal entries that await approval, and those ready to post. Reads only and posts nothing.',
    permission: 'accounting.journal.read',
    navKey: 'journal-entries',
  },
  'accounting.locks.status': {
    category: 'finance',
    kind: 'query_list',
    description:
      'The lock dates of the books: which exist and on what day. Read only. Trigger on "lock date", "are the books locked".',
    permission: 'accounting.periods.read',
    navKey: 'periods',
  },
  'accounting.periods.checklist': {
    category: 'finance',
    kind: 'query_list',
    description:
      'What still stops the period from closing: depreciation, unreconciled banks, draft journals, unissued documents. Closes nothing.',
    permission: 'accounting.periods.read',
    navKey: 'periods',
  },
  'accounting.payroll.remap': {
    category: 'finance',
    kind: 'query_list',
    description: 'Pay runs that should move to the payroll accounts. Reads only and posts nothing.',
    permission: 'accounting.postingMap.read',
    navKey: 'chart-of-accounts',
  },
  'accounting.payroll.split': {
    category: 'finance',
    kind: 'query_list',
    description:
      'Per person, how a pay run was shared over projects and funds, by timesheets or fixed shares. Read only.',
    permission: 'accounting.accounts.read',
    navKey: 'chart-of-accounts',
  },
})
