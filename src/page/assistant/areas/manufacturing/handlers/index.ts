/*
 * Joins the question handlers with those for the actions into one map, checked against the
 * MANUFACTURING intents.
 */
import { FORM, PREFILL } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { MANUFACTURING } from '../intents'
import { planWorkOrders } from './plan-work-orders'
import { MANUFACTURING_QUESTIONS } from './questions'

/**
 * 'manufacturing.bom.retire' is only marked FORM here; its fields and its call are in
 * MANUFACTURING_FORMS under the same key.
 */
export const MANUFACTURING_HANDLERS = {
  ...MANUFACTURING_QUESTIONS,
  'manufacturing.planning.createWorkOrders': planWorkOrders,
  'manufacturing.bom.retire': FORM,
  'manufacturing.workorders.start': PREFILL,
  'manufacturing.scrap.report': PREFILL,
} satisfies HandlersOf<typeof MANUFACTURING>
