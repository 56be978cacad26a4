/*
 * Describes the two materials actions that are filled in as forms: adding catalogue items and
 * opening or closing a warehouse. Each form ties an intent key to an API call, its route and the
 * fields to fill, with aliases as other names for a field. The forms are built from MATERIALS, so
 * the intents must not import them back, or the modules would form a cycle.
 */
import { defineForms } from '../../model/form'
import { MATERIALS } from './intents'

export const MATERIALS_FORMS = defineForms(MATERIALS, {
  'materials.items.create': {
    call: 'materials.createItem',
    route: { method: 'POST', path: '/materials/items' },
    maxRows: 50,
    nameField: 'name',
    buttonKey: 'materials.items.create',
    saveKey: 'common.save',
    lookup: { call: 'materials.items', field: 'sku', match: 'sku' },
    fields: [
      {
        name: 'sku',
        type: 'text',
        labelKey: 'materials.items.column.sku',
        required: true,
        maxLength: 64,
        aliases: ['code', 'itemCode', 'productCode'],
      },
      {
        name: 'name',
        type: 'text',
        labelKey: 'materials.items.column.name',
        required: true,
        maxLength: 190,
        aliases: ['product', 'item', 'productName'],
      },
      { name: 'category', type: 'text', labelKey: 'materials.items.column.category', maxLength: 80 },
      {
        name: 'baseUnitId',
        type: 'select',
        labelKey: 'materials.items.column.baseUnit',
        required: true,
        optionsFrom: { call: 'materials.units', value: 'id', label: 'name', match: ['code'] },
        aliases: ['unit', 'uom', 'unitOfMeasure'],
      },
      {
        name: 'quantityScale',
        type: 'integer',
        labelKey: 'materials.items.column.quantityScale',
        required: true,
        min: 0,
        max: 6,
        initial: '3',
        aliases: ['decimals', 'decimalPlaces', 'scale'],
      },
    ],
  },
  'materials.warehouses.setActive': {
    call: 'materials.updateWarehouse',
    route: { method: 'PATCH', path: '/materials/warehouses/{id}' },
    args: ['warehouseId', '@rest'],
    nameField: 'warehouseId',
    buttonKey: 'ai.form.title.warehouse',
    saveKey: 'common.save',
    effect: {
      key: 'ai.form.effect.warehouseClose',
      params: { warehouse: 'warehouseId' },
      ifTicked: { field: 'active', key: 'ai.form.effect.warehouseOpen' },
    },
    fields: [
      {
        name: 'warehouseId',
        type: 'select',
        labelKey: 'materials.warehouses.column.name',
        required: true,
        optionsFrom: { call: 'materials.warehouses', value: 'id', label: 'name', prefix: 'code', match: ['code'] },
        aliases: ['warehouse', 'place', 'location'],
      },
      {
        name: 'active',
        type: 'checkbox',
        labelKey: 'materials.warehouses.activeField',
        aliases: ['open', 'inUse', 'reopen'],
      },
    ],
  },
})
