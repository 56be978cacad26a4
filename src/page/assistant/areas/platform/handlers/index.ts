/*
 * Merges the handler groups of the platform area into one table keyed by intent, and adds three
 * entries of its own. On a repeated key the later entry wins, and `satisfies` checks the merged
 * table against `HandlersOf`.
 */
import { PREFILL } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { PLATFORM } from '../intents'
import { CROSS_APP_HANDLERS } from './across'
import { BILLING_HANDLERS } from './billing'
import { MIGRATION_HANDLERS } from './migration'
import { NOTES_HANDLERS } from './notes'
import { PLATFORM_QUESTIONS } from './questions'
import { storagePerPerson } from './storage'
import { whatsNew } from './whats-new'
import { WHATSAPP_HANDLERS } from './whatsapp'

export const PLATFORM_HANDLERS = {
  ...PLATFORM_QUESTIONS,
  ...BILLING_HANDLERS,
  ...MIGRATION_HANDLERS,
  ...CROSS_APP_HANDLERS,
  ...NOTES_HANDLERS,
  ...WHATSAPP_HANDLERS,
  'platform.storage.people': storagePerPerson,
  'platform.whatsNew.latest': whatsNew,
  'platform.attachments.use': PREFILL,
} satisfies HandlersOf<typeof PLATFORM>
