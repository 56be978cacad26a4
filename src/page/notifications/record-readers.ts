import type {
  MailAccount,
  MailAccountAnswer,
  MailMessageEntry,
  MailPulse,
  NotificationItem,
  RingingCall,
} from '@velto/api-client'
import {
  flag,
  having,
  id,
  itemsOf,
  listOf,
  mapOf,
  nested,
  optional,
  type Read,
  record,
  text,
  word,
} from '../api/readers'
import { label } from '../messaging/record-readers'

/** What pop-ups and rings are made of, read on its way in. */

const figure: Read<string | number> = value => (typeof value === 'number' ? value : text(value))

export const readNotifications = itemsOf(
  record<NotificationItem>({
    id,
    titleKey: text,
    bodyKey: optional(text),
    params: optional(mapOf(figure)),
    readAt: optional(text),
    targetRoute: text,
    app: text,
  }),
)

export const readRinging = having(
  'calls',
  record<{ calls: RingingCall[] }>({
    calls: listOf(
      record<RingingCall>({
        id,
        kind: word,
        callerName: label,
        channelId: id,
        outsideId: optional(id),
        rungAt: optional(text),
        startedAt: text,
      }),
    ),
  }),
)

const readAccount = record<MailAccount>({ id })

export const readMailAccounts = record<MailAccountAnswer>({
  connected: optional(flag),
  account: nested(readAccount),
  accounts: optional(listOf(readAccount)),
})

export const readPulse = itemsOf(record<MailPulse['items'][number]>({ accountId: id, ok: flag, version: figure }))

export const readInbox = itemsOf(
  record<MailMessageEntry>({
    uid: figure,
    subject: text,
    from: record<MailMessageEntry['from']>({ name: text, address: text }),
    seen: flag,
  }),
)
