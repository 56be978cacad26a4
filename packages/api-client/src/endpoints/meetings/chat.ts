/*
 * Builds the calls for internal chat: channels, messages, attachments, and the calls held in a
 * channel. Starting, watching or finding a call goes by channel id, while the steps within it go
 * by call id, so a caller moves from one to the other once a call exists. Long-running or repeated
 * requests accept an AbortSignal, which travels in the options and not in the query or body. The
 * chat with outside people hangs under external and shares the transport, the reply route and the
 * upload helpers.
 */
import type {
  ActiveCallAnswer,
  CallModeration,
  CallSignalType,
  CallSnapshot,
  CallStartAnswer,
  CallStateUpdate,
  CallWaitStatus,
  RingingCall,
} from '../../records/calls'
import type {
  CallKind,
  ChatAttachment,
  ChatChannel,
  ChatMessage,
  ChatStreamBatch,
  ChosenPresence,
  NewChannel,
  NewMessage,
  PresenceRecord,
  ReplySuggestions,
  StreamCursor,
} from '../../records/chat'
import type { ItemList } from '../../records/list'
import type { NextMeeting } from '../../records/meetings'
import type { ConversationNoteEntry } from '../../records/notes'
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type FileBytes, fileNameHeader, UPLOAD_TIMEOUT_MS } from '../files'
import { type Id, path } from '../path'
import { verbs } from '../verbs'
import { externalChatCalls } from './external-chat'
import { REPLY_TASK_PATH, wholeDuration } from './shared'

/** The reactions that a message offers at once. */
export const REACTION_EMOJI = ['👍', '❤️', '😂', '😮', '😢', '🙏', '✅', '👏'] as const

/**
 * Filters and the abort signal arrive in one object, but only the filters belong in the query;
 * history splits them.
 */
interface HistoryRequest {
  /** Only messages older than this `seq`. */
  before?: number
  /** The replies to this message. */
  thread?: string
  limit?: number
  signal?: AbortSignal
}

/**
 * The two flags are sent only when true, so false and a missing value mean the same on the wire.
 */
interface StreamOptions {
  full?: boolean
  hidden?: boolean
  signal?: AbortSignal
}

export function chatCalls(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  return {
    // Flags go out as the text '1' or not at all: { full: true, hidden: false } gives the cursor
    // and full=1, with no hidden key. The cursor is required and comes from the caller, as no
    // position is kept here.
    stream: (cursor: StreamCursor, { full, hidden, signal }: StreamOptions = {}) =>
      get<ChatStreamBatch>(
        '/meetings/chat/stream',
        { cursor, ...(full && { full: '1' }), ...(hidden && { hidden: '1' }) },
        { signal },
      ),
    channels: () => get<ItemList<ChatChannel>>('/meetings/chat/channels'),
    createChannel: (channel: NewChannel) => post<ChatChannel>('/meetings/chat/channels', channel),
    // Takes a user's id, not a channel's, and answers with the channel, whose id the message calls
    // then need.
    direct: (userId: Id) => post<ChatChannel>('/meetings/chat/direct', { userId }),
    mentions: () => get<ItemList<ChatMessage>>('/meetings/chat/mentions'),
    setPresence: (presence: { status: ChosenPresence; message: string }) =>
      post<PresenceRecord>('/meetings/chat/presence', presence),
    // The signal is taken out first so that toQuery sees only before, thread and limit. With no
    // request at all, the defaults give an empty filter.
    history: (channelId: Id, { signal, ...request }: HistoryRequest = {}) =>
      get<ItemList<ChatMessage>>(path`/meetings/chat/channels/${channelId}/messages`, toQuery(request), { signal }),
    // Inside the arrow, post is the verb taken from the transport above, not this property, so the
    // call doesn't recurse.
    post: (channelId: Id, message: NewMessage, signal?: AbortSignal) =>
      post<ChatMessage>(path`/meetings/chat/channels/${channelId}/messages`, message, { signal }),
    // Reports a position by seq, the number that history's before also uses, and not by message
    // id.
    markRead: (channelId: Id, seq: number) => post(path`/meetings/chat/channels/${channelId}/read`, { seq }),
    search: (text: string) => get<ItemList<ChatMessage>>('/meetings/chat/search', { q: text }),
    // Both preferences are optional, so one can be sent without naming the other.
    setPreferences: (channelId: Id, preferences: { pinned?: boolean; muted?: boolean }) =>
      post(path`/meetings/chat/channels/${channelId}/preferences`, preferences),
    join: (channelId: Id) => post(path`/meetings/chat/channels/${channelId}/join`),
    // The text is sent under the name body, while search sends its text as q.
    editMessage: (messageId: Id, text: string) =>
      patch<ChatMessage>(path`/meetings/chat/messages/${messageId}`, { body: text }),
    removeMessage: (messageId: Id) => del(path`/meetings/chat/messages/${messageId}`),
    // The wanted state is sent, not a toggle: on says whether the reaction should be there.
    react: (messageId: Id, emoji: string, on: boolean) =>
      post(path`/meetings/chat/messages/${messageId}/reactions`, { emoji, on }),
    meetingChannel: (meetingId: Id) => get<ChatChannel>(path`/meetings/${meetingId}/channel`),
    conversationNotes: (channelId: Id) =>
      get<ItemList<ConversationNoteEntry>>(path`/meetings/chat/channels/${channelId}/notes`),
    // The answer wraps the meeting, so a channel without a next meeting gives { meeting: null }
    // and a caller must test the inner value.
    nextMeeting: (channelId: Id) =>
      get<{ meeting: NextMeeting | null }>(path`/meetings/chat/channels/${channelId}/next-meeting`),
    // The route is shared with external chat; the name of the id in the body, channelId here,
    // tells the two apart.
    suggestReply: (channelId: Id, locale: string) => post<ReplySuggestions>(REPLY_TASK_PATH, { channelId, locale }),

    // The file itself is the body, so its name has to travel in a header. The upload timeout
    // replaces the one for ordinary requests.
    uploadAttachment: (channelId: Id, file: FileBytes, fileName: string) =>
      post(path`/meetings/chat/channels/${channelId}/attachments`, file, {
        headers: fileNameHeader(fileName),
        timeoutMs: UPLOAD_TIMEOUT_MS,
      }),
    // The audio fills the body, which leaves the query for the length. wholeDuration prepares the
    // number first, as it does for external voice notes.
    uploadVoiceNote: (channelId: Id, audio: FileBytes, durationMs: number) =>
      post(path`/meetings/chat/channels/${channelId}/voice-notes`, audio, {
        query: { durationMs: wholeDuration(durationMs) },
        timeoutMs: UPLOAD_TIMEOUT_MS,
      }),
    attachments: (channelId: Id) =>
      get<ItemList<ChatAttachment>>(path`/meetings/chat/channels/${channelId}/attachments`),
    // The undefined holds the place of the query, since options come third. binary goes with the
    // Blob answer type, in place of parsed data.
    downloadAttachment: (attachmentId: Id, signal?: AbortSignal) =>
      get<Blob>(path`/meetings/chat/attachments/${attachmentId}`, undefined, {
        binary: true,
        signal,
      }),

    // A call is a video call unless the caller names another kind.
    startCall: (channelId: Id, kind: CallKind = 'video') =>
      post<CallStartAnswer>(path`/meetings/chat/channels/${channelId}/call`, { kind }),
    // Goes by channel id, so a person can ask about waiting before having a call id.
    callWaitStatus: (channelId: Id, signal?: AbortSignal) =>
      get<CallWaitStatus>(path`/meetings/chat/channels/${channelId}/call/wait`, undefined, { signal }),
    activeCall: (channelId: Id) => get<ActiveCallAnswer>(path`/meetings/chat/channels/${channelId}/call`),
    ringingCalls: () => get<{ calls: RingingCall[] }>('/meetings/chat/calls/ringing'),
    createGuestLink: (channelId: Id) =>
      post<{ url: string }>(path`/meetings/chat/channels/${channelId}/guest-link`, {}),
    revokeGuestLinks: (channelId: Id) => post(path`/meetings/chat/channels/${channelId}/guest-link/revoke`, {}),

    pollCall: (callId: Id, signal?: AbortSignal) =>
      get<CallSnapshot>(path`/meetings/calls/${callId}/poll`, undefined, { signal }),
    // One signal goes to one participant, named by to; the payload is a string that is passed on
    // unread.
    callSignal: (callId: Id, to: Id, type: CallSignalType, payload: string, signal?: AbortSignal) =>
      post(path`/meetings/calls/${callId}/signal`, { to, type, payload }, { signal }),
    // The state is the whole body here, while the seat and guest versions have to add who is
    // speaking.
    setCallState: (callId: Id, state: CallStateUpdate, signal?: AbortSignal) =>
      post(path`/meetings/calls/${callId}/state`, state, { signal }),
    leaveCall: (callId: Id, signal?: AbortSignal) => post(path`/meetings/calls/${callId}/leave`, {}, { signal }),
    // No body is sent, and the undefined keeps the options in third place.
    declineCall: (callId: Id, signal?: AbortSignal) =>
      post(path`/meetings/calls/${callId}/decline`, undefined, { signal }),
    ringAgain: (callId: Id, userId: Id) => post(path`/meetings/calls/${callId}/ring`, { userId }),
    // One call both grants and withdraws the role, depending on the boolean.
    setCallCohost: (callId: Id, userId: Id, cohost: boolean) =>
      post(path`/meetings/calls/${callId}/cohost`, { userId, cohost }),
    /** Without a person, everyone is muted or has the hand lowered. */
    moderateCall: (callId: Id, action: CallModeration, userId?: string) =>
      post(path`/meetings/calls/${callId}/moderate`, { action, ...(userId && { userId }) }),
    setCallSettings: (callId: Id, settings: { everyoneWaits: boolean }) =>
      post(path`/meetings/calls/${callId}/settings`, settings),
    // Needs the call's id and the id of the lobby entry. A refusal is sent as admit: false through
    // this same call.
    decideGuest: (callId: Id, entryId: Id, admit: boolean) =>
      post(path`/meetings/calls/${callId}/lobby/${entryId}`, { admit }),
    // A null attachmentId is sent as null, which states that no file is named. The page is 1
    // unless given, so a caller turning pages must pass both the file and the new page.
    presentInCall: (callId: Id, attachmentId: string | null, page = 1) =>
      post(path`/meetings/calls/${callId}/present`, { attachmentId, page }),
    // Asks by call id alone, so the caller needn't know which attachment is being shown.
    presentedFile: (callId: Id) => get<Blob>(path`/meetings/calls/${callId}/presented`, undefined, { binary: true }),

    external: externalChatCalls(transport),
  }
}
