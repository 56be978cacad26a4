import { defineIntents } from '../../../model/define-intents'
import { PLATFORM_WHATSAPP_EXAMPLES } from '../examples/whatsapp'

export const PLATFORM_WHATSAPP = defineIntents('platform', PLATFORM_WHATSAPP_EXAMPLES, {
  'platform.whatsapp.unread': {
    category: 'relations',
    kind: 'query_list',
    description: 'The WhatsApp chats with unread messages. Trigger on "unread whatsapp", "new whatsapp messages".',
    permission: 'platform.whatsapp.read',
    needsConnection: ['whatsapp'],
  },
  'platform.whatsapp.waiting': {
    category: 'sales',
    kind: 'query_list',
    description:
      'The customer chats in which the customer wrote last, oldest first, on the numbers the person may see.',
    permission: 'platform.whatsapp.read',
    needsConnection: ['whatsapp'],
  },
  'platform.whatsapp.chat': {
    category: 'sales',
    kind: 'query_search',
    description: "One customer's WhatsApp chat, found by name, whose last ten messages the panel shows.",
    permission: 'platform.whatsapp.read',
    needsConnection: ['whatsapp'],
  },
})
