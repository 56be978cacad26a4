import { defineIntents } from '../../../model/define-intents'
import { PLATFORM_HELP_EXAMPLES } from '../examples/help'
import { APPS_HELP, CAPABILITIES_HELP, LANGUAGE_HELP } from '../help'

export const PLATFORM_HELP = defineIntents('platform', PLATFORM_HELP_EXAMPLES, {
  'platform.capabilities.explain': {
    category: 'help',
    kind: 'explain',
    description: 'Explain what the assistant can do. Trigger on "what can you do", "help".',
    permission: '*.*.read',
    explainContent: CAPABILITIES_HELP,
  },
  'platform.apps.explain': {
    category: 'help',
    kind: 'explain',
    description:
      'Explain where the installed apps are found, and which of them this account can open. Trigger on "where are my apps".',
    permission: '*.*.read',
    explainContent: APPS_HELP,
  },
  'platform.language.explain': {
    category: 'help',
    kind: 'explain',
    description: 'Explain how to switch the language of the screens. Trigger on "change the language".',
    permission: '*.*.read',
    explainContent: LANGUAGE_HELP,
  },
  'platform.whatsNew.latest': {
    category: 'company',
    kind: 'summarize',
    description:
      'Say what the latest update changed, in the lines meant for the asking person only; nothing is changed.',
    permission: 'platform.ownSeat.read',
    ownSeat: true,
  },
})
