/*
 * Declares what the assistant can be asked about the mailbox: the category, kind, description and
 * permission of each intent. The key of an intent is also the key of its handler, and the handler
 * maps are type-checked against the MAILBOX object built here. The explain intent carries its own
 * text instead of a handler. The screens are declared apart and merged in at the end.
 */
import { defineIntents } from '../../model/define-intents'
import { QUERY_SLOT } from '../../model/slots'
import { MAILBOX_EXAMPLES } from './examples'
import { EMAIL_TASKS_HELP } from './help'
import { MAILBOX_SCREENS } from './screens'

/**
 * The intents share the permission 'mailbox.messages.read', which the folders screen asks for too.
 * Their navKey is 'inbox' except for the rules, which point to 'folders', and the correspondents
 * search, which has none. That search is also the only one with a required slot, because its
 * handler sends the person's text to the call.
 */
const INTENTS = defineIntents('mailbox', MAILBOX_EXAMPLES, {
  'mailbox.email.tasks.explain': {
    category: 'help',
    kind: 'explain',
    description: 'Explain how to turn an opened e-mail into tasks. Answered without the server; reads no e-mail.',
    permission: 'mailbox.messages.read',
    navKey: 'inbox',
    explainContent: EMAIL_TASKS_HELP,
  },
  'mailbox.inbox.latest': {
    category: 'work',
    kind: 'query_list',
    description:
      'The newest mail in the inbox: the count and the latest subjects. Trigger on "new mail", "check my inbox", "latest emails", "any mail".',
    permission: 'mailbox.messages.read',
    navKey: 'inbox',
  },
  'mailbox.shared.list': {
    category: 'work',
    kind: 'query_list',
    description: 'The shared mailboxes that are open to the person. Trigger on "shared mailboxes".',
    permission: 'mailbox.messages.read',
    navKey: 'inbox',
  },
  'mailbox.important.waiting': {
    category: 'work',
    kind: 'query_list',
    description:
      "Important mail that still awaits the person's reply, oldest first, as the assistant's own sorting marked it.",
    permission: 'mailbox.messages.read',
    navKey: 'inbox',
  },
  'mailbox.scheduled.list': {
    category: 'mail',
    kind: 'query_list',
    description:
      "Count the person's own messages that wait to be sent later and give their subjects; nothing is sent or changed.",
    permission: 'mailbox.messages.read',
    navKey: 'inbox',
  },
  'mailbox.snoozed.list': {
    category: 'mail',
    kind: 'query_list',
    description: "Count the person's own snoozed messages and give their subjects; nothing is changed.",
    permission: 'mailbox.messages.read',
    navKey: 'inbox',
  },
  'mailbox.rules.list': {
    category: 'mail',
    kind: 'query_list',
    description: "Count and name the person's own mail rules; nothing is changed.",
    permission: 'mailbox.messages.read',
    navKey: 'folders',
  },
  'mailbox.correspondents.search': {
    category: 'messages',
    kind: 'query_search',
    description:
      "Suggest people for To, Cc and Bcc who match a name or address, from the person's own mailboxes only; nothing is changed.",
    permission: 'mailbox.messages.read',
    requiredSlots: [QUERY_SLOT],
  },
})

/**
 * The screens are spread last, so a screen with the same key as an intent would replace it without
 * an error. The handler types are derived from this merged object, so a new key in either part
 * needs its handler as well.
 */
export const MAILBOX = { ...INTENTS, ...MAILBOX_SCREENS }
