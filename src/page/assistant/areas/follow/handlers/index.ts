/*
 * Joins the follow area's questions, lookup, plans and form into one table keyed by intent id.
 * `satisfies` has the compiler check it against FOLLOW while keeping the table's own narrower
 * type.
 */
import { FORM } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { FOLLOW } from '../intents'
import { chaseInvoice } from './chase-invoice'
import { FOLLOW_QUESTIONS } from './questions'
import { closeFollowUp, snoozeFollowUp } from './snooze-or-close'
import { todayTop } from './today-top'

export const FOLLOW_HANDLERS = {
  ...FOLLOW_QUESTIONS,
  'follow.today.top': todayTop,
  'follow.chase.invoice': chaseInvoice,
  'follow.followups.snooze': snoozeFollowUp,
  'follow.followups.close': closeFollowUp,
  'follow.followups.create': FORM,
} satisfies HandlersOf<typeof FOLLOW>
