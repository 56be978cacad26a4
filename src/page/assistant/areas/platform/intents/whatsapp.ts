import { defineIntents } from '../../../model/define-intents'
import { PLATFORM_WHATSAPP_EXAMPLES } from '../examples/whatsapp'

export const PLATFORM_WHATSAPP = defineIntents('platform', PLATFORM_WHATSAPP_EXAMPLES, {
  'platform.whatsapp.unread': {
    category: 'relations',
    kind: 'query_list',
    permission: 'platform.whatsapp.read',
    needsConnection: ['whatsapp'],
  },
  'platform.whatsapp.waiting': {
    category: 'sales',
    kind: 'query_list',
    permission: 'platform.whatsapp.read',
    needsConnection: ['whatsapp'],
  },
  'platform.whatsapp.chat': {
    category: 'sales',
    kind: 'query_search',
    permission: 'platform.whatsapp.read',
    needsConnection: ['whatsapp'],
  },
})
