import { defineForms } from '../../model/form'
import { POS } from './intents'

export const POS_FORMS = defineForms(POS, {
  'pos.categories.create': {
    call: 'pos.categories.create',
    route: { method: 'POST', path: '/pos/categories' },
    maxRows: 100,
    nameField: 'name',
    buttonKey: 'pos.categories.new',
    saveKey: 'common.save',
    fields: [
      {
        name: 'name',
        type: 'text',
        labelKey: 'pos.categories.name',
        required: true,
        maxLength: 120,
        aliases: ['category', 'title'],
      },
      {
        name: 'parentId',
        type: 'select',
        labelKey: 'pos.categories.parent',
        optionsFrom: { call: 'pos.categories.list', value: 'id', label: 'name' },
        aliases: ['parent', 'under', 'sitsUnder'],
      },
      {
        name: 'sortOrder',
        type: 'integer',
        labelKey: 'pos.categories.sortOrder',
        min: 0,
        max: 100000,
        initial: '0',
        aliases: ['order', 'position'],
      },
    ],
  },
  'pos.products.create': {
    call: 'pos.products.create',
    route: { method: 'POST', path: '/pos/products' },
    maxRows: 100,
    nameField: 'name',
    buttonKey: 'pos.products.new',
    saveKey: 'common.save',
    lookup: { call: 'pos.products.list', field: 'sku', match: 'sku' },
    fields: [
      {
        name: 'sku',
        type: 'text',
        labelKey: 'pos.products.sku',
        required: true,
        maxLength: 64,
        aliases: ['code', 'productCode', 'itemCode'],
      },
      { name: 'barcode', type: 'text', labelKey: 'pos.products.barcode', maxLength: 64, aliases: ['ean', 'upc'] },
      {
        name: 'name',
        type: 'text',
        labelKey: 'pos.products.name',
        required: true,
        maxLength: 200,
        aliases: ['product', 'item', 'title'],
      },
      {
        name: 'categoryId',
        type: 'select',
        labelKey: 'pos.products.category',
        optionsFrom: { call: 'pos.categories.list', value: 'id', label: 'name' },
        aliases: ['category'],
      },
      {
        name: 'price',
        type: 'money',
        labelKey: 'pos.products.price',
        required: true,
        min: 0,
        aliases: ['sellingPrice', 'amount'],
      },
      { name: 'unit', type: 'text', labelKey: 'pos.products.unit', maxLength: 24, initial: 'each', aliases: ['uom'] },
    ],
  },
})
