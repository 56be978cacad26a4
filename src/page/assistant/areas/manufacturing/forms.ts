/*
 * Describes the card that retires a recipe: one required select, filled from 'manufacturing.boms',
 * whose chosen id goes to 'manufacturing.retireBom'.
 */
import { defineForms } from '../../model/form'
import { MANUFACTURING } from './intents'

/**
 * The name bomId ties the card together: args, nameField and the recipe parameter of the effect
 * all point to the field by it, so renaming the field means changing each of them.
 */
export const MANUFACTURING_FORMS = defineForms(MANUFACTURING, {
  'manufacturing.bom.retire': {
    call: 'manufacturing.retireBom',
    route: { method: 'POST', path: '/manufacturing/bom/{id}/retire' },
    args: ['bomId'],
    nameField: 'bomId',
    buttonKey: 'manufacturing.bom.retire.action',
    saveKey: 'manufacturing.bom.retire.confirm',
    effect: { key: 'ai.form.effect.bomRetire', params: { recipe: 'bomId' } },
    fields: [
      {
        name: 'bomId',
        type: 'select',
        labelKey: 'manufacturing.bom.detailTitle',
        required: true,
        optionsFrom: {
          call: 'manufacturing.boms',
          value: 'id',
          label: 'outputName',
          prefix: 'number',
          match: ['number', 'reference', 'outputSku'],
        },
        aliases: ['recipe', 'bom', 'number'],
      },
    ],
  },
})
