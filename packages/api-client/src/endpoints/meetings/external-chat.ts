/*
 * Builds the calls for chat with people outside the company, from invitation through conversation
 * to a call. Invitations, blocks, conversations and attachments have separate ids, and a call here
 * is reached through its conversation's id. Someone joining a call that the other side started
 * first takes a seat and then hands that seat back with each further step. Nothing is stored here,
 * so the caller has to hold the seat for as long as it takes part.
 */
import type { CallSeat, CallSignalType, CallStateUpdate, SeatPollAnswer } from '../../records/calls'
import type { CallKind, ReplySuggestions } from '../../records/chat'
import type {
  ExternalBlock,
  ExternalCall,
  ExternalChatSettings,
  ExternalConversation,
  ExternalMessage,
  ExternalRequest,
  OutsideRegisterEntry,
  ReportReason,
} from '../../records/external-chat'
import type { ItemList } from '../../records/list'
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type FileBytes, fileNameHeader, UPLOAD_TIMEOUT_MS } from '../files'
import { type Id, path } from '../path'
import { verbs } from '../verbs'
import { REPLY_TASK_PATH, wholeDuration } from './shared'

export function externalChatCalls(transport: Transport) {
  const { get, post, put, del } = verbs(transport)
  return {
    // Goes by email address, since there is no conversation id yet; the text is sent as body.
    invite: (email: string, text: string) => post('/meetings/chat/external/invitations', { email, body: text }),
    invitations: () => get<ItemList<ExternalRequest>>('/meetings/chat/external/invitations'),
    // Accept, decline, block and report take the invitation's id, not the conversation's.
    accept: (invitationId: Id) => post(path`/meetings/chat/external/invitations/${invitationId}/accept`),
    decline: (invitationId: Id) => post(path`/meetings/chat/external/invitations/${invitationId}/decline`),
    block: (invitationId: Id) => post(path`/meetings/chat/external/invitations/${invitationId}/block`),
    // Unlike the other answers to an invitation, a report must carry a reason.
    report: (invitationId: Id, reason: ReportReason) =>
      post(path`/meetings/chat/external/invitations/${invitationId}/report`, { reason }),
    blocks: () => get<ItemList<ExternalBlock>>('/meetings/chat/external/blocks'),
    // Takes the id of the block, as listed by blocks, and not that of the invitation that was
    // blocked.
    unblock: (blockId: Id) => del(path`/meetings/chat/external/blocks/${blockId}`),

    conversations: () => get<ItemList<ExternalConversation>>('/meetings/chat/external/conversations'),
    // The signal is split off before toQuery, so only limit can reach the query. Paging by before
    // and threads are offered only by the internal history.
    history: (conversationId: Id, { signal, ...request }: { limit?: number; signal?: AbortSignal } = {}) =>
      get<ItemList<ExternalMessage>>(
        path`/meetings/chat/external/conversations/${conversationId}/messages`,
        toQuery(request),
        { signal },
      ),
    // Takes plain text and wraps it as body, where the internal version takes a whole message
    // object.
    post: (conversationId: Id, text: string, signal?: AbortSignal) =>
      post(path`/meetings/chat/external/conversations/${conversationId}/messages`, { body: text }, { signal }),
    // Ends with the conversation's id in the ordinary route; adminRevoke does it through the admin
    // route.
    revoke: (conversationId: Id) => post(path`/meetings/chat/external/conversations/${conversationId}/revoke`),
    markRead: (conversationId: Id, seq: number) =>
      post(path`/meetings/chat/external/conversations/${conversationId}/read`, { seq }),
    // Needs both the conversation and the message id, while the internal version goes by message
    // id alone. The boolean states the wanted result, not a toggle.
    react: (conversationId: Id, messageId: Id, emoji: string, on: boolean) =>
      post(path`/meetings/chat/external/conversations/${conversationId}/messages/${messageId}/reactions`, {
        emoji,
        on,
      }),
    // The bytes are the body, so the file name goes in a header, and the longer work of an upload
    // has its own timeout.
    uploadAttachment: (conversationId: Id, file: FileBytes, fileName: string) =>
      post(path`/meetings/chat/external/conversations/${conversationId}/attachments`, file, {
        headers: fileNameHeader(fileName),
        timeoutMs: UPLOAD_TIMEOUT_MS,
      }),
    // The length goes in the query because the audio takes up the whole body.
    uploadVoiceNote: (conversationId: Id, audio: FileBytes, durationMs: number) =>
      post(path`/meetings/chat/external/conversations/${conversationId}/voice-notes`, audio, {
        query: { durationMs: wholeDuration(durationMs) },
        timeoutMs: UPLOAD_TIMEOUT_MS,
      }),
    // binary goes with the Blob answer; undefined marks that there is no query.
    downloadAttachment: (attachmentId: Id, signal?: AbortSignal) =>
      get<Blob>(path`/meetings/chat/external/attachments/${attachmentId}`, undefined, {
        binary: true,
        signal,
      }),

    // The kind has no default, unlike in the internal startCall, so the caller must choose. The
    // answer gives a roomId along with the kind.
    startCall: (conversationId: Id, kind: CallKind) =>
      post<{ roomId: string; kind: CallKind }>(path`/meetings/chat/external/conversations/${conversationId}/call`, {
        kind,
      }),
    // The call sits inside the answer and is null when there is none, so test call and not the
    // answer itself.
    callState: (conversationId: Id) =>
      get<{ call: ExternalCall | null }>(path`/meetings/chat/external/conversations/${conversationId}/call`),
    // There is no body to send; the undefined keeps the signal from being taken for one.
    endCall: (conversationId: Id, signal?: AbortSignal) =>
      post(path`/meetings/chat/external/conversations/${conversationId}/call/end`, undefined, { signal }),
    declineCall: (conversationId: Id, signal?: AbortSignal) =>
      post(path`/meetings/chat/external/conversations/${conversationId}/call/decline`, undefined, { signal }),
    // Uses the same route as internal chat, but names the id externalConversationId so that it
    // isn't read as a channel.
    suggestReply: (conversationId: Id, locale: string) =>
      post<ReplySuggestions>(REPLY_TASK_PATH, { externalConversationId: conversationId, locale }),

    adminConversations: () => get<ItemList<OutsideRegisterEntry>>('/meetings/chat/external/admin/conversations'),
    adminRevoke: (conversationId: Id) =>
      post(path`/meetings/chat/external/admin/conversations/${conversationId}/revoke`),
    getSettings: () => get<ExternalChatSettings>('/meetings/chat/external/settings'),
    // Takes just the switch and wraps it in an object; the answer is the settings as a whole.
    updateSettings: (enabled: boolean) => put<ExternalChatSettings>('/meetings/chat/external/settings', { enabled }),

    seat: seatCalls(transport),
  }
}

/** A call that the other company started, joined with a seat in it. */
function seatCalls(transport: Transport) {
  // Only post is needed: even poll and presented, which read, send the seat in the body, so it
  // stays out of the URL.
  const { post } = verbs(transport)
  // The one id goes through the path tag here. The calls below add only fixed words, so a plain
  // template is enough for them: conversation 7 gives a route ending in
  // /conversations/7/call/seat, and poll adds /poll.
  const seatPath = (conversationId: Id) => path`/meetings/chat/external/conversations/${conversationId}/call/seat`
  return {
    // Has to come first, as its answer holds the seat that the other calls here require.
    take: (conversationId: Id) => post<{ seat: CallSeat }>(seatPath(conversationId)),
    poll: (conversationId: Id, seat: CallSeat, signal?: AbortSignal) =>
      post<SeatPollAnswer>(`${seatPath(conversationId)}/poll`, { seat }, { signal }),
    signal: (conversationId: Id, seat: CallSeat, to: Id, type: CallSignalType, payload: string, signal?: AbortSignal) =>
      post(`${seatPath(conversationId)}/signal`, { seat, to, type, payload }, { signal }),
    // The state's fields lie flat beside the seat in one body, not under a key of their own.
    setState: (conversationId: Id, seat: CallSeat, state: CallStateUpdate, signal?: AbortSignal) =>
      post(`${seatPath(conversationId)}/state`, { seat, ...state }, { signal }),
    leave: (conversationId: Id, seat: CallSeat, signal?: AbortSignal) =>
      post(`${seatPath(conversationId)}/leave`, { seat }, { signal }),
    // Asks for a file with a POST, and binary makes the answer a Blob.
    presented: (conversationId: Id, seat: CallSeat) =>
      post<Blob>(`${seatPath(conversationId)}/presented`, { seat }, { binary: true }),
  }
}
