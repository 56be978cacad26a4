/*
 * Maps mailbox questions to the client call that answers each one, the arguments for that call and
 * the way its result becomes an answer. The keys are the intent names from MAILBOX, so the type
 * check fails when a key here has no intent.
 */
import { callHandler, listHandler, noArgs } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { listAnswer, screenHandler } from '../../../model/lists'
import { MAX_NAMES } from '../../../model/rows'
import { textSlot } from '../../../model/slot-readers'
import type { MAILBOX } from '../intents'
import { correspondentsAnswer } from './answers'

/**
 * The correspondents search is the one entry that takes its arguments from the slots: it sends the
 * text slot first and 8 second, then shapes the result with correspondentsAnswer. The scheduled,
 * snoozed and rules entries share listAnswer.
 */
export const MAILBOX_QUESTIONS = {
  'mailbox.inbox.latest': listHandler('mail.messages', () => [{ folder: 'INBOX', limit: MAX_NAMES }]),
  'mailbox.shared.list': listHandler('sharedMailboxes.mine', noArgs),
  'mailbox.important.waiting': listHandler('mail.ai.messages', () => [{ view: 'needsReply' }]),
  'mailbox.scheduled.list': callHandler('mailPro.scheduled.list', noArgs, listAnswer()),
  'mailbox.snoozed.list': callHandler('mailPro.snoozes.list', noArgs, listAnswer()),
  'mailbox.rules.list': callHandler('mailPro.rules.list', noArgs, listAnswer()),
  'mailbox.correspondents.search': callHandler(
    'mail.correspondents',
    slots => [textSlot(slots), 8],
    correspondentsAnswer,
  ),

  'mailbox.screen.folders': screenHandler('mail.folders'),
} satisfies SomeHandlersOf<typeof MAILBOX>
