/*
 * Adds the one meetings action, scheduling, to the question handlers.
 */
import { PREFILL } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { MEETINGS } from '../intents'
import { MEETINGS_QUESTIONS } from './questions'

/**
 * PREFILL suits an action that opens a screen and leaves saving to the person.
 */
export const MEETINGS_HANDLERS = {
  ...MEETINGS_QUESTIONS,
  'meetings.meetings.create': PREFILL,
} satisfies HandlersOf<typeof MEETINGS>
