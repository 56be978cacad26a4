import { defineIntents } from '../../../model/define-intents'
import { PLATFORM_HELP_EXAMPLES } from '../examples/help'

export const PLATFORM_HELP = defineIntents('platform', PLATFORM_HELP_EXAMPLES, {
  'platform.capabilities.explain': {
    category: 'help',
    kind: 'explain',
    permission: '*.*.read',
  },
  'platform.apps.explain': {
    category: 'help',
    kind: 'explain',
    permission: '*.*.read',
  },
  'platform.language.explain': {
    category: 'help',
    kind: 'explain',
    permission: '*.*.read',
  },
  'platform.whatsNew.latest': {
    category: 'company',
    kind: 'summarize',
    permission: 'platform.ownSeat.read',
    ownSeat: true,
  },
})
