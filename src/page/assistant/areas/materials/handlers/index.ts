/*
 * Joins the materials questions with the five actions, two of which are handled as FORM and three
 * as PREFILL.
 */
import { FORM, PREFILL } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { MATERIALS } from '../intents'
import { MATERIALS_QUESTIONS } from './questions'

/**
 * satisfies checks the keys against MATERIALS while keeping the exact type of each handler.
 */
export const MATERIALS_HANDLERS = {
  ...MATERIALS_QUESTIONS,
  'materials.items.create': FORM,
  'materials.warehouses.setActive': FORM,
  'materials.receiving.create': PREFILL,
  'materials.adjustments.create': PREFILL,
  'materials.transfers.create': PREFILL,
} satisfies HandlersOf<typeof MATERIALS>
