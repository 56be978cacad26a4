/*
 * Exposes the office handlers, which are all questions.
 */
import type { HandlersOf } from '../../../model/handler'
import type { OFFICE } from '../intents'
import { OFFICE_QUESTIONS } from './questions'

/**
 * satisfies checks the keys against OFFICE without widening the handler types.
 */
export const OFFICE_HANDLERS = {
  ...OFFICE_QUESTIONS,
} satisfies HandlersOf<typeof OFFICE>
