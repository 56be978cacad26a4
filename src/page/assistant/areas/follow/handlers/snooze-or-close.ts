/*
 * Plans the two changes to an existing follow-up, putting it off and closing it. Both share
 * followUpPlan, which finds open follow-ups matching the request and leaves the arguments and
 * preview to a callback.
 */
import { planOrChoices } from '../../../model/choices'
import type { HandlerContext, PlanHandler, PlannedWrite } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import type { ReadKey } from '../../../model/read-keys'
import { dateAt, readAt, readId, readOrDash, readString } from '../../../model/readers'
import { namedBy } from '../../../model/rows'
import { findRows, NONE_TO_PICK } from '../../../words/candidates'
import { firstNamedIn, phrases } from '../../../words/phrases'

/** Tried in this order. */
const FOLLOW_OUTCOME_WORDS = {
  no_longer_needed: phrases(
    'no longer needed, not needed, لم يعد, plus nécessaire, ya no, nicht mehr nötig, nicht mehr, gerek kalmadı',
    'artık gerek, больше не нужно, не нужно',
  ),
  declined: phrases('declined, refused, رفض, refusé, rechazó, rechazado, abgelehnt, reddetti, отказ'),
  abandoned: phrases('abandon, gave up, تخلى, abandonné, abandonado, aufgegeben, vazgeç, бросил, отказались'),
}

/**
 * The sentence is lowered because the phrases are in lower case. Without a listed phrase, as in
 * 'close the Nile follow-up', the outcome is 'delivered'.
 */
const followOutcome = (sentence = '') => firstNamedIn(sentence.toLowerCase(), FOLLOW_OUTCOME_WORDS) ?? 'delivered'

const labelOf = namedBy('subject', 'counterparty.name')

/**
 * A row that lacks the flag counts as open; an explicit false alone rules it out.
 */
const isOpen = (followUp: unknown) => readAt(followUp, 'isOpen') !== false

const headOf = (followUp: unknown) => ({
  followUp: readString(followUp, 'subject'),
  counterparty: readOrDash(followUp, 'counterparty.name'),
})

const followUpPlan = (
  call: ReadKey,
  write: (followUp: unknown, context: HandlerContext) => PlannedWrite,
): PlanHandler => ({
  kind: 'plan',
  call,
  reads: ['follow.list'],
  nothingKey: NONE_TO_PICK,
  async plan(slots, context) {
    // The same labelOf serves the search and the choices, so people pick by the text that was
    // matched.
    const found = await findRows(slots, context, 'follow.list', { state: 'open' }, labelOf, ['id'], isOpen)
    return planOrChoices(found, labelOf, followUp => write(followUp, context))
  },
})

/**
 * Sends just the id. The new date is not worked out here, so the preview says it in words.
 */
export const snoozeFollowUp = followUpPlan('follow.snooze', (followUp, context) => ({
  args: [readId(followUp)],
  preview: previewRows({
    ...headOf(followUp),
    dueOn: dateAt(followUp, 'dueOn'),
    newDueOn: context.text('ai.write.snooze.nextWorkingDay', {}),
  }),
}))

/**
 * One outcome value feeds both the argument and the preview text, so what is confirmed is what is
 * sent.
 */
export const closeFollowUp = followUpPlan('follow.resolve', (followUp, context) => {
  const outcome = followOutcome(context.sentence)
  return {
    args: [readId(followUp), { outcome }],
    preview: previewRows({ ...headOf(followUp), outcome: context.text(`ai.write.followOutcome.${outcome}`, {}) }),
  }
})
