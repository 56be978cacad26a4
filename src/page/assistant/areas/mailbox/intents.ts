import { defineIntents } from '../../model/define-intents'
import { QUERY_SLOT } from '../../model/slots'
import { MAILBOX_EXAMPLES } from './examples'
import { MAILBOX_SCREENS } from './screens'

const INTENTS = defineIntents('mailbox', MAILBOX_EXAMPLES, {
  'mailbox.email.tasks.explain': {
    category: 'help',
    kind: 'explain',
    permission: 'mailbox.messages.read',
    navKey: 'inbox',
  },
  'mailbox.inbox.latest': {
    category: 'work',
    kind: 'query_list',
    permission: 'mailbox.messages.read',
    navKey: 'inbox',
  },
  'mailbox.shared.list': {
    category: 'work',
    kind: 'query_list',
    permission: 'mailbox.messages.read',
    navKey: 'inbox',
  },
  'mailbox.important.waiting': {
    category: 'work',
    kind: 'query_list',
    permission: 'mailbox.messages.read',
    navKey: 'inbox',
  },
  'mailbox.scheduled.list': {
    category: 'mail',
    kind: 'query_list',
    permission: 'mailbox.messages.read',
    navKey: 'inbox',
  },
  'mailbox.snoozed.list': {
    category: 'mail',
    kind: 'query_list',
    permission: 'mailbox.messages.read',
    navKey: 'inbox',
  },
  'mailbox.rules.list': {
    category: 'mail',
    kind: 'query_list',
    permission: 'mailbox.messages.read',
    navKey: 'folders',
  },
  'mailbox.correspondents.search': {
    category: 'messages',
    kind: 'query_search',
    permission: 'mailbox.messages.read',
    requiredSlots: [QUERY_SLOT],
  },
})

export const MAILBOX = { ...INTENTS, ...MAILBOX_SCREENS }
