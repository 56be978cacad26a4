import type { ChatChannel, ExternalConversation, MailMessageEntry, NotificationItem } from '@velto/api-client'
import { isAppKey } from '@velto/core'
import { type I18nContext, knownText } from '../i18n'
import { mentionToken } from '../messaging/composer/mentions'
import { chatRoute, MAIL_INBOX_PATH } from '../routes/links'

/** One thing that a person is told while they work elsewhere. */
export interface PopUpEntry {
  /** News with the same key replaces the pop-up that is still shown. */
  key: string
  title: string
  body: string
  /** Where a click leads. */
  route: string
  app: string
}

type Translate = I18nContext['t']

/** Notifications to skip, because polling the conversations reports the same news sooner. */
const COVERED_NOTIFICATION_KEYS = new Set([
  'notifications.meetings.newMessage',
  'notifications.meetings.newMessageIn',
  'notifications.meetings.outsideMessage',
  'notifications.mailbox.newMail',
])

export const isMention = ({ titleKey }: NotificationItem): boolean => titleKey === 'notifications.meetings.mentioned'

/** A notification that counts things is news again when there are more of them. */
export const notificationSeenKey = ({ id, params }: NotificationItem): string =>
  typeof params?.count === 'number' ? `${id}#${params.count}` : id

export const isNewsworthy = ({ readAt, titleKey }: NotificationItem): boolean =>
  !readAt && !COVERED_NOTIFICATION_KEYS.has(titleKey)

export function notificationText(t: Translate, item: NotificationItem): Pick<PopUpEntry, 'title' | 'body'> {
  const { titleKey, bodyKey, app } = item
  const named = item.params?.app
  const params = isAppKey(named) ? { ...item.params, app: t(`app.${named}.name`) } : item.params
  const title = knownText(titleKey, t, params)
  // The catalogs lack most keys of the platform's other apps: fall back to the app's name.
  if (!title) return { title: isAppKey(app) ? t(`app.${app}.name`) : '', body: '' }
  return { title, body: bodyKey ? knownText(bodyKey, t, params) : '' }
}

/** Null for a notification of which this program knows neither the text nor the app. */
export function notificationNews(t: Translate, item: NotificationItem): PopUpEntry | null {
  const { id, targetRoute, app } = item
  const text = notificationText(t, item)
  if (!text.title) return null
  const channel = isMention(item) ? new URLSearchParams(targetRoute.split('?')[1]).get('channel') : null
  return { ...text, key: channel ? `chat:${channel}` : `n:${id}`, route: targetRoute, app }
}

export const isNotifiableMessage = ({ unread, muted, lastMessage }: ChatChannel, ownId: string | null): boolean =>
  unread > 0 &&
  !muted &&
  lastMessage !== null &&
  !lastMessage.deleted &&
  lastMessage.kind !== 'call' &&
  Boolean(lastMessage.authorUserId) &&
  lastMessage.authorUserId !== ownId

/** Whether the text holds the "@" and name that the composer writes for this person. */
export const mentionsPerson = (text = '', name = ''): boolean =>
  name.trim() !== '' &&
  text
    .split(mentionToken(name))
    .slice(1)
    .some(rest => !/^[\p{L}\p{N}]/u.test(rest))

export function chatNews(t: Translate, { id, kind, name, lastMessage }: ChatChannel): PopUpEntry {
  const author = lastMessage?.authorName || t('notifications.desktop.someone')
  const text = lastMessage?.text ?? ''
  const inConversation = kind !== 'direct' && name !== ''
  return {
    key: `chat:${id}`,
    title: inConversation ? t('notifications.desktop.inConversation', { name: author, conversation: name }) : author,
    body:
      lastMessage?.kind === 'voice'
        ? t('meetings.chat.voice.label')
        : lastMessage?.kind === 'file' && !text
          ? t('notifications.desktop.sentFile')
          : text,
    route: chatRoute('channel', id),
    app: 'meetings',
  }
}

export const outsideNews = (t: Translate, { id, with: person }: ExternalConversation): PopUpEntry => ({
  key: `outside:${id}`,
  title: t('notifications.desktop.newMessage', { name: person.name || person.email }),
  body: t('notifications.desktop.incomingCallOutside'),
  route: chatRoute('outside', id),
  app: 'meetings',
})

export const mailNews = (t: Translate, accountId: string, { uid, from, subject }: MailMessageEntry): PopUpEntry => ({
  key: `m:${accountId}:${uid}`,
  title: t('notifications.desktop.newMail', { from: from.name || from.address }),
  body: subject || t('notifications.desktop.noSubject'),
  route: MAIL_INBOX_PATH,
  app: 'mailbox',
})
