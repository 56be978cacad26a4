/*
 * Declares the form that creates a ledger account: three required fields, sent by POST to
 * `/accounting/accounts`.
 */
import { defineForms, optionsOf } from '../../../model/form'
import { ACCOUNTING } from '../intents'

/**
 * The lookup matches existing accounts on `code`, while `nameField` points to `name`; renaming
 * either field means changing its reference too. The option values of `type` also matter
 * elsewhere: the bill and expense forms filter accounts by `expense` and `asset`.
 */
export const ACCOUNTING_LEDGER_FORMS = defineForms(ACCOUNTING, {
  'accounting.accounts.create': {
    call: 'accounting.accounts.create',
    route: { method: 'POST', path: '/accounting/accounts' },
    maxRows: 50,
    nameField: 'name',
    buttonKey: 'accounting.chartOfAccounts.new',
    saveKey: 'common.save',
    lookup: { call: 'accounting.accounts.list', field: 'code', match: 'code' },
    fields: [
      {
        name: 'code',
        type: 'text',
        labelKey: 'accounting.chartOfAccounts.code',
        required: true,
        maxLength: 20,
        aliases: ['number', 'accountCode'],
      },
      {
        name: 'name',
        type: 'text',
        labelKey: 'accounting.chartOfAccounts.name',
        required: true,
        maxLength: 160,
        aliases: ['accountName'],
      },
      {
        name: 'type',
        type: 'select',
        labelKey: 'accounting.chartOfAccounts.type',
        required: true,
        options: optionsOf('accounting.chartOfAccounts.typeValue', [
          'asset',
          'liability',
          'equity',
          'revenue',
          'expense',
        ]),
        aliases: ['accountType', 'kind'],
      },
    ],
  },
})
