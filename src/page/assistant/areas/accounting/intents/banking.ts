import { defineIntents } from '../../../model/define-intents'
import { ACCOUNTING_BANKING_EXAMPLES } from '../examples/banking'

export const ACCOUNTING_BANKING = defineIntents('accounting', ACCOUNTING_BANKING_EXAMPLES, {
  'accounting.cheques.maturity': {
    category: 'finance',
    kind: 'summarize',
    permission: 'accounting.cheques.read',
    navKey: 'cheques',
  },
  'accounting.transfers.create': {
    category: 'finance',
    kind: 'action',
    permission: 'accounting.banking.update',
    risk: 'write',
    navKey: 'banking',
  },
  'accounting.transfers.list': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.banking.read',
    navKey: 'banking',
  },
  'accounting.reconciliation.open': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.banking.read',
    navKey: 'reconciliation',
  },
  'accounting.bankmatch.accept': {
    category: 'finance',
    kind: 'action',
    permission: 'accounting.banking.update',
    risk: 'sensitive',
    navKey: 'reconciliation',
  },
})
