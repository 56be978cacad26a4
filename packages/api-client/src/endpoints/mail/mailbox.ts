/*
 * Builds the calls for one mailbox: the account connection, folders, messages, search, AI flags,
 * actions and settings. None of them takes an account id; the transport passed in decides which
 * account is meant, so one set of calls serves the default account and a bound one alike.
 */
import type { ItemList } from '../../records/list'
import type { MailAccountAnswer, MailMessageEntry, MailPulse } from '../../records/platform'
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

/**
 * Extending Record<string, unknown> lets callers add further criteria, while the three switches
 * keep their boolean type.
 */
interface SearchCriteria extends Record<string, unknown> {
  unread?: boolean
  flagged?: boolean
  attachments?: boolean
}

/**
 * False and undefined both give undefined, so unread: false sets no filter and can't be used to
 * ask for read messages.
 */
const flag = (on?: boolean) => (on ? '1' : undefined)

/** One mail account's folders and messages. */
export function mailboxCalls(transport: Transport) {
  const { get, post, put, del } = verbs(transport)
  return {
    account: {
      get: () => get<MailAccountAnswer>('/mail/account'),
      connect: (body: object) => put('/mail/account', body),
      // Missing or null settings are posted as {}.
      test: (settings?: object | null) => post('/mail/account/test', settings ?? {}),
      disconnect: () => del('/mail/account'),
      discover: (address: string) => post('/mail/account/discover', { address }, { timeoutMs: 30_000 }),
      // Signing in may take 60 seconds, twice the limit for discover.
      signIn: (body: object) => post('/mail/account/sign-in', body, { timeoutMs: 60_000 }),
      microsoftStart: (address: string) => post('/mail/account/microsoft/start', { address }),
      microsoftComplete: (body: object) => post('/mail/account/microsoft/complete', body),
    },
    pulse: () => get<MailPulse>('/mail/pulse'),
    correspondents: (text: string, limit = 8) => get('/mail/correspondents', { q: text, limit }),
    ai: {
      settings: () => get('/mail/ai/settings'),
      setEnabled: (enabled: boolean) => put('/mail/ai/settings', { enabled }),
      flags: () => get('/mail/ai/flags'),
      // The ids are joined into one query value, so [4, 9] becomes '4,9'. An empty array gives an
      // empty string, while a missing one stays undefined.
      messages: ({ view, ids }: { view?: string; ids?: Id[] }) =>
        get('/mail/ai/messages', { view, ids: ids?.join(',') }),
      // Shares its path with messages; the fixed view is what makes it the counts call.
      counts: () => get('/mail/ai/messages', { view: 'counts' }),
      choose: (flagId: Id, choice: string) => post(path`/mail/ai/flags/${flagId}/choice`, { choice }),
    },
    // Just refresh: true adds a query; for false or no options, undefined is passed in its place.
    folders: (options: { refresh?: boolean } = {}) =>
      get('/mail/folders', options.refresh === true ? { refresh: '1' } : undefined),
    messages: (params: object = {}) => get<ItemList<MailMessageEntry>>('/mail/messages', toQuery(params)),
    // The images key is present just when showImages is true, since spreading false adds nothing.
    // The signal belongs to the request options and is kept out of the query.
    message: (id: Id, folder: string, showImages = false, { signal }: { signal?: AbortSignal } = {}) =>
      get(path`/mail/messages/${id}`, { folder, ...(showImages && { images: 'show' }) }, { signal }),
    attachment: (messageId: Id, attachmentId: Id, folder: string) =>
      get<Blob>(path`/mail/messages/${messageId}/attachments/${attachmentId}`, { folder }, { binary: true }),
    // The switches come after the result of toQuery and so replace whatever it made of the same
    // booleans. With { unread: true, flagged: false }, unread ends as '1' and flagged as
    // undefined.
    search: (criteria: SearchCriteria) =>
      get('/mail/search', {
        ...toQuery(criteria),
        unread: flag(criteria.unread),
        flagged: flag(criteria.flagged),
        attachments: flag(criteria.attachments),
      }),

    flags: (body: object) => post('/mail/actions/flags', body),
    move: (body: object) => post('/mail/actions/move', body),
    archive: (body: object) => post('/mail/actions/archive', body),
    remove: (body: object) => post('/mail/actions/delete', body),
    saveDraft: (body: object) => post('/mail/drafts', body),
    readSettings: () => get('/mail/settings'),
    saveSettings: (body: object) => put('/mail/settings', body),
    // Puts to the same path as saveSettings, with the display name as its one key.
    saveDisplayName: (displayName: string) => put('/mail/settings', { displayName }),
    send: (body: object) => post('/mail/messages', body),
  }
}
