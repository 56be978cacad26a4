import { PREFILL } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { PLATFORM } from '../intents'
import { BILLING_HANDLERS } from './billing'
import { MIGRATION_HANDLERS } from './migration'
import { PLATFORM_QUESTIONS } from './questions'
import { storagePerPerson } from './storage'
import { whatsNew } from './whats-new'

export const PLATFORM_HANDLERS = {
  ...PLATFORM_QUESTIONS,
  ...BILLING_HANDLERS,
  ...MIGRATION_HANDLERS,
  'platform.storage.people': storagePerPerson,
  'platform.whatsNew.latest': whatsNew,
  'platform.attachments.use': PREFILL,
} satisfies SomeHandlersOf<typeof PLATFORM>
