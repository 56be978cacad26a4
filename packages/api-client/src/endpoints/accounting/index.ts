/*
 * Merges the accounting groups into one flat object, handing the same transport to every factory.
 * Callers reach a group such as invoices or funds directly, without knowing which module defines
 * it. The merge is shallow and runs from top to bottom: if two modules returned a group of the
 * same name, the later one would replace the earlier one whole, so group names must be unique
 * across them.
 */
import type { Transport } from '../../request'
import { accountingBankingEndpoints } from './banking'
import { accountingCounterpartiesEndpoints } from './counterparties'
import { accountingEInvoicingEndpoints } from './e-invoicing'
import { accountingFundsEndpoints } from './funds'
import { accountingInvoicesEndpoints } from './invoices'
import { accountingItemsEndpoints } from './items'
import { accountingLedgerEndpoints } from './ledger'
import { accountingPaymentsEndpoints } from './payments'
import { accountingPostingsEndpoints } from './postings'
import { accountingReportsEndpoints } from './reports'
import { accountingSettingsEndpoints } from './settings'
import { accountingSpendingEndpoints } from './spending'

export const accountingEndpoints = (transport: Transport) => ({
  ...accountingLedgerEndpoints(transport),
  ...accountingCounterpartiesEndpoints(transport),
  ...accountingItemsEndpoints(transport),
  ...accountingInvoicesEndpoints(transport),
  ...accountingEInvoicingEndpoints(transport),
  ...accountingPaymentsEndpoints(transport),
  ...accountingSpendingEndpoints(transport),
  ...accountingBankingEndpoints(transport),
  ...accountingFundsEndpoints(transport),
  ...accountingPostingsEndpoints(transport),
  ...accountingReportsEndpoints(transport),
  ...accountingSettingsEndpoints(transport),
})
