/*
 * Merges the accounting intent maps and the screen map into one object keyed by intent id.
 */
import { ACCOUNTING_SCREENS } from '../screens'
import { ACCOUNTING_ASSETS } from './assets'
import { ACCOUNTING_BANKING } from './banking'
import { ACCOUNTING_CHARITY } from './charity'
import { ACCOUNTING_CUSTOMERS } from './customers'
import { ACCOUNTING_INVOICES } from './invoices'
import { ACCOUNTING_LEDGER } from './ledger'
import { ACCOUNTING_PAYABLES } from './payables'
import { ACCOUNTING_REPORTS } from './reports'

/**
 * A later spread replaces an earlier entry of the same id without an error, so ids must be unique
 * across these maps.
 */
export const ACCOUNTING = {
  ...ACCOUNTING_INVOICES,
  ...ACCOUNTING_CUSTOMERS,
  ...ACCOUNTING_PAYABLES,
  ...ACCOUNTING_BANKING,
  ...ACCOUNTING_LEDGER,
  ...ACCOUNTING_ASSETS,
  ...ACCOUNTING_REPORTS,
  ...ACCOUNTING_CHARITY,
  ...ACCOUNTING_SCREENS,
}
