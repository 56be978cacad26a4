/*
 * Declares the intents on cheques, transfers, reconciliation and bank matches, with the
 * permission, kind and screen of each. Questions ask for a read permission, while the two actions
 * ask for `accounting.banking.update` and also state a risk.
 */
import { defineIntents } from '../../../model/define-intents'
import { ACCOUNTING_BANKING_EXAMPLES } from '../examples/banking'

/**
 * The two actions differ in risk because they end differently. `accounting.transfers.create` is
 * bound to `PREFILL` and leaves the saving to the person in the form, so it is `write`;
 * `accounting.bankmatch.accept` has a handler of its own that carries out the match once
 * confirmed, so it is `sensitive`.
 */
export const ACCOUNTING_BANKING = defineIntents('accounting', ACCOUNTING_BANKING_EXAMPLES, {
  'accounting.cheques.maturity': {
    category: 'finance',
    kind: 'summarize',
    description:
      'Post-dated cheques that have not matured yet, with their sum. Trigger on "post-dated cheques", "cheques maturing".',
    permission: 'accounting.cheques.read',
    navKey: 'cheques',
  },
  'accounting.transfers.create': {
    category: 'finance',
    kind: 'action',
    description:
      "Move money between two of the company's own accounts: opens the transfer form, where the person picks accounts and amount and saves.",
    permission: 'accounting.banking.update',
    risk: 'write',
    navKey: 'banking',
  },
  'accounting.transfers.list': {
    category: 'finance',
    kind: 'query_list',
    description: "The latest moves between the company's own bank and cash accounts. Read only.",
    permission: 'accounting.banking.read',
    navKey: 'banking',
  },
  'accounting.reconciliation.open': {
    category: 'finance',
    kind: 'query_list',
    description: 'The bank reconciliation sheets that are still open. Trigger on "open reconciliations", "bank rec".',
    permission: 'accounting.banking.read',
    navKey: 'reconciliation',
  },
  'accounting.bankmatch.accept': {
    category: 'finance',
    kind: 'action',
    description:
      'Accept the bank-statement match that the auto-matcher trusts most, one line at a time, with a choice when there are several. Always confirmed.',
    permission: 'accounting.banking.update',
    risk: 'sensitive',
    navKey: 'reconciliation',
  },
})
