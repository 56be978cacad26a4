import type { SomeHandlersOf } from '../../../model/handler'
import type { MARKETING } from '../intents'
import { consentStanding } from './consent-standing'
import { MARKETING_QUESTIONS } from './questions'
import { refusedImports } from './refused-imports'

export const MARKETING_HANDLERS = {
  ...MARKETING_QUESTIONS,
  'marketing.consent.standing': consentStanding,
  'marketing.imports.refused': refusedImports,
} satisfies SomeHandlersOf<typeof MARKETING>
