import { defineForms, type IntentFormField } from '../../model/form'
import { BIZSUITE } from './intents'

/** Choosing an item fills the unit price from its field `price`. */
const linesPricedAt = (price: string): IntentFormField => ({
  name: 'lines',
  type: 'lines',
  labelKey: 'bizsuite.editor.linesTitle',
  required: true,
  lines: {
    totals: 'bizsuite',
    maxLines: 50,
    columns: [
      {
        name: 'itemId',
        type: 'select',
        labelKey: 'bizsuite.field.itemId',
        optionsFrom: { call: 'bizsuite.items.list', value: 'id', label: 'name', match: ['sku'], price },
      },
      { name: 'description', type: 'text', labelKey: 'bizsuite.line.description', required: true },
      { name: 'quantity', type: 'decimal', labelKey: 'bizsuite.line.quantity', required: true },
      { name: 'unitPrice', type: 'money', labelKey: 'bizsuite.line.unitPrice', required: true },
      { name: 'discountPercent', type: 'decimal', labelKey: 'bizsuite.line.discount' },
      { name: 'taxRateKey', type: 'select', labelKey: 'bizsuite.line.tax', required: true, taxRates: true },
    ],
  },
  aliases: ['items', 'lineItems', 'products'],
})

const CUSTOMER: IntentFormField = {
  name: 'customerId',
  type: 'select',
  labelKey: 'bizsuite.column.customer',
  required: true,
  labelAs: 'customerName',
  optionsFrom: {
    call: 'crm.parties',
    value: 'id',
    label: 'name',
    match: ['email', 'code'],
    query: { role: 'customer' },
  },
  aliases: ['customer', 'customerName', 'client'],
}

const ORDERED_ON: IntentFormField = {
  name: 'orderedOn',
  type: 'date',
  labelKey: 'bizsuite.column.orderedOn',
  required: true,
  initial: '@today',
  aliases: ['date', 'ordered'],
}

const NOTES: IntentFormField = { name: 'notes', type: 'textarea', labelKey: 'bizsuite.field.notes', maxLength: 2000 }

export const BIZSUITE_FORMS = defineForms(BIZSUITE, {
  'bizsuite.quotations.create': {
    call: 'bizsuite.quotations.create',
    route: { method: 'POST', path: '/bizsuite/quotations' },
    nameField: 'customerId',
    buttonKey: 'bizsuite.quotations.action.create',
    saveKey: 'bizsuite.editor.action.save',
    currencyAs: 'currency',
    fields: [
      CUSTOMER,
      {
        name: 'issuedOn',
        type: 'date',
        labelKey: 'bizsuite.column.issuedOn',
        required: true,
        initial: '@today',
        aliases: ['date', 'issued'],
      },
      { name: 'dueOn', type: 'date', labelKey: 'bizsuite.column.validUntil', aliases: ['validUntil', 'expires'] },
      linesPricedAt('sellingPrice'),
      NOTES,
    ],
  },
  'bizsuite.sales.create': {
    call: 'bizsuite.salesOrders.create',
    route: { method: 'POST', path: '/bizsuite/sales-orders' },
    nameField: 'customerId',
    buttonKey: 'bizsuite.salesOrders.action.create',
    saveKey: 'bizsuite.editor.action.save',
    currencyAs: 'currency',
    fields: [CUSTOMER, ORDERED_ON, linesPricedAt('sellingPrice'), NOTES],
  },
  'bizsuite.purchaseorders.create': {
    call: 'bizsuite.purchaseOrders.create',
    route: { method: 'POST', path: '/bizsuite/purchase-orders' },
    nameField: 'vendorId',
    buttonKey: 'bizsuite.purchaseOrders.action.raise',
    saveKey: 'bizsuite.editor.action.save',
    currencyAs: 'currency',
    fields: [
      {
        name: 'vendorId',
        type: 'select',
        labelKey: 'bizsuite.column.vendor',
        required: true,
        optionsFrom: {
          call: 'crm.parties',
          value: 'id',
          label: 'name',
          match: ['email', 'code'],
          query: { role: 'vendor' },
        },
        aliases: ['vendor', 'supplier', 'supplierName'],
      },
      ORDERED_ON,
      linesPricedAt('standardCost'),
      NOTES,
    ],
  },
})
