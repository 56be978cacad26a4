/*
 * Joins the accounting handlers into one map from intent id to handler. Questions, charity tools
 * and WhatsApp plans arrive as ready groups, while the other plans and lookups are bound to their
 * ids here.
 */
import { FORM, PREFILL } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { ACCOUNTING } from '../intents'
import { acceptBankMatch } from './accept-bank-match'
import { CHARITY_HANDLERS } from './charity-tools'
import { emailInvoice, emailReceipt } from './email-document'
import { issueRenewal } from './issue-renewal'
import { payrollSplit } from './payroll-split'
import { catchUpDepreciation, closeChecklist, depreciationBehind } from './period-close'
import { ACCOUNTING_QUESTIONS } from './questions'
import { WHATSAPP_DOCUMENT_PLANS } from './whatsapp-document'

/**
 * In an object literal the later key wins, so an id repeated below the spreads would silently
 * replace the handler from a group. `satisfies` checks the map against the accounting intents at
 * compile time and still keeps the exact type of each entry.
 */
export const ACCOUNTING_HANDLERS = {
  ...ACCOUNTING_QUESTIONS,
  ...CHARITY_HANDLERS,
  ...WHATSAPP_DOCUMENT_PLANS,
  'accounting.invoices.email': emailInvoice,
  'accounting.receipts.email': emailReceipt,
  'accounting.bankmatch.accept': acceptBankMatch,
  'accounting.renewals.remind': issueRenewal,
  'accounting.depreciation.behind': depreciationBehind,
  'accounting.depreciation.catchUp': catchUpDepreciation,
  'accounting.periods.checklist': closeChecklist,
  'accounting.payroll.split': payrollSplit,
  'accounting.invoices.create': FORM,
  'accounting.customers.create': FORM,
  'accounting.bills.create': FORM,
  'accounting.expenses.create': FORM,
  'accounting.receipts.create': FORM,
  'accounting.vendors.create': FORM,
  'accounting.accounts.create': FORM,
  'accounting.journal.post': PREFILL,
  'accounting.transfers.create': PREFILL,
} satisfies HandlersOf<typeof ACCOUNTING>
