/*
 * Declares, as data for `defineForms`, the forms that record a bill, record an expense and create
 * a vendor. Bills and expenses are built alike: header fields, then a `lines` field whose first
 * three columns are the shared constants below, followed by each form's own tax and account
 * columns. Their vendor choices come from `accounting.vendors.list`, which holds the id as value,
 * shows the name and also matches on email. Aliases belong to one form at a time: `vendor` stands
 * for `vendorId` on a bill or an expense, but for `name` when a vendor is created.
 */
import { defineForms, type IntentFormField } from '../../../model/form'
import { ACCOUNTING } from '../intents'

/**
 * Both line forms hold this same object, so a changed label or rule shows up in bills and expenses
 * alike.
 */
const LINE_DESCRIPTION: IntentFormField = {
  name: 'description',
  type: 'text',
  labelKey: 'accounting.bills.lineDescription',
  required: true,
}

/**
 * The type is `decimal` rather than a whole number, which leaves room for part quantities such as
 * 0.5 of a day.
 */
const LINE_QUANTITY: IntentFormField = {
  name: 'quantity',
  type: 'decimal',
  labelKey: 'accounting.bills.lineQuantity',
  required: true,
}

/**
 * This is the price of one unit, not of the line: a quantity of 3 at 20.00 makes 60.00 before any
 * tax treatment.
 */
const LINE_UNIT_PRICE: IntentFormField = {
  name: 'unitPrice',
  type: 'money',
  labelKey: 'accounting.bills.lineUnitPrice',
  required: true,
}

export const ACCOUNTING_PAYABLES_FORMS = defineForms(ACCOUNTING, {
  'accounting.bills.create': {
    call: 'accounting.bills.create',
    route: { method: 'POST', path: '/accounting/bills' },
    nameField: 'vendorReference',
    buttonKey: 'accounting.bills.new',
    saveKey: 'common.save',
    fields: [
      {
        name: 'vendorId',
        type: 'select',
        labelKey: 'accounting.bills.vendor',
        required: true,
        optionsFrom: { call: 'accounting.vendors.list', value: 'id', label: 'name', match: ['email'] },
        aliases: ['vendor', 'supplier', 'supplierName'],
      },
      {
        name: 'vendorReference',
        type: 'text',
        labelKey: 'accounting.bills.vendorReference',
        maxLength: 64,
        aliases: ['reference', 'billNumber', 'theirReference'],
      },
      {
        name: 'date',
        type: 'date',
        labelKey: 'accounting.bills.date',
        required: true,
        initial: '@today',
        aliases: ['billDate'],
      },
      {
        name: 'dueDate',
        type: 'date',
        labelKey: 'accounting.bills.dueDate',
        required: true,
        initial: '@today',
        aliases: ['due', 'dueOn'],
      },
      {
        name: 'lines',
        type: 'lines',
        labelKey: 'accounting.bills.lines',
        required: true,
        lines: {
          totals: 'accounting',
          maxLines: 50,
          approvalCheck: 'bill',
          columns: [
            LINE_DESCRIPTION,
            LINE_QUANTITY,
            LINE_UNIT_PRICE,
            {
              name: 'taxRateKey',
              type: 'select',
              labelKey: 'accounting.bills.lineTax',
              required: true,
              taxRates: true,
              taxIncluded: true,
            },
            {
              name: 'accountId',
              type: 'select',
              labelKey: 'accounting.bills.lineAccount',
              optionsFrom: {
                call: 'accounting.accounts.tree',
                value: 'id',
                label: 'name',
                prefix: 'code',
                match: ['code'],
                where: { type: ['expense', 'asset'] },
              },
            },
          ],
        },
        aliases: ['items', 'lineItems'],
      },
    ],
  },
  'accounting.expenses.create': {
    call: 'accounting.expenses.create',
    route: { method: 'POST', path: '/accounting/expenses' },
    nameField: 'description',
    buttonKey: 'accounting.expenses.new',
    saveKey: 'accounting.expenses.recordAction',
    currencyAs: 'currency',
    fields: [
      {
        name: 'date',
        type: 'date',
        labelKey: 'accounting.expenses.date',
        required: true,
        initial: '@today',
        aliases: ['spentOn'],
      },
      {
        name: 'vendorId',
        type: 'select',
        labelKey: 'accounting.expenses.vendor',
        optionsFrom: { call: 'accounting.vendors.list', value: 'id', label: 'name', match: ['email'] },
        aliases: ['vendor', 'supplier'],
      },
      {
        name: 'description',
        type: 'text',
        labelKey: 'accounting.expenses.what',
        required: true,
        maxLength: 255,
        aliases: ['what', 'memo'],
      },
      {
        name: 'lines',
        type: 'lines',
        labelKey: 'accounting.expenses.lines',
        required: true,
        lines: {
          totals: 'accounting',
          maxLines: 30,
          totalAs: 'amount',
          statesInclusive: true,
          columns: [
            LINE_DESCRIPTION,
            LINE_QUANTITY,
            LINE_UNIT_PRICE,
            {
              name: 'taxRateKey',
              type: 'select',
              labelKey: 'accounting.bills.lineTax',
              required: true,
              taxRates: true,
            },
            {
              name: 'accountId',
              type: 'select',
              labelKey: 'accounting.expenses.account',
              optionsFrom: {
                call: 'accounting.accounts.tree',
                value: 'id',
                label: 'name',
                prefix: 'code',
                match: ['code'],
                where: { type: ['expense', 'asset'] },
              },
            },
          ],
        },
        aliases: ['items'],
      },
    ],
  },
  'accounting.vendors.create': {
    call: 'accounting.vendors.create',
    route: { method: 'POST', path: '/accounting/vendors' },
    maxRows: 50,
    nameField: 'name',
    buttonKey: 'accounting.vendors.new',
    saveKey: 'common.save',
    lookup: { call: 'accounting.vendors.list', field: 'name', match: 'name' },
    fields: [
      {
        name: 'name',
        type: 'text',
        labelKey: 'accounting.vendors.name',
        required: true,
        maxLength: 200,
        aliases: ['supplier', 'vendor', 'company'],
      },
      { name: 'email', type: 'email', labelKey: 'accounting.vendors.email', maxLength: 190 },
      { name: 'phone', type: 'phone', labelKey: 'accounting.vendors.phone', maxLength: 40 },
      {
        name: 'taxNumber',
        type: 'text',
        labelKey: 'accounting.vendors.taxId',
        maxLength: 60,
        aliases: ['taxId', 'vat', 'vatNumber'],
      },
    ],
  },
})
