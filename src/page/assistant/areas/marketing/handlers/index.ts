/*
 * Joins the marketing questions, the social post lookups and two record lookups into one map.
 */
import type { HandlersOf } from '../../../model/handler'
import type { MARKETING } from '../intents'
import { consentStanding } from './consent-standing'
import { MARKETING_QUESTIONS } from './questions'
import { refusedImports } from './refused-imports'
import { SOCIAL_HANDLERS } from './social-posts'

/**
 * Later entries win, so a key repeated in two of these parts would silently keep the last handler.
 */
export const MARKETING_HANDLERS = {
  ...MARKETING_QUESTIONS,
  ...SOCIAL_HANDLERS,
  'marketing.consent.standing': consentStanding,
  'marketing.imports.refused': refusedImports,
} satisfies HandlersOf<typeof MARKETING>
