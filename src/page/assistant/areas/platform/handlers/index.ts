import { PREFILL } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { PLATFORM } from '../intents'
import { PLATFORM_QUESTIONS } from './questions'

export const PLATFORM_HANDLERS = {
  ...PLATFORM_QUESTIONS,
  'platform.attachments.use': PREFILL,
} satisfies SomeHandlersOf<typeof PLATFORM>
