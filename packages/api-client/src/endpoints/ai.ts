/*
 * Binds the AI routes for conversations, memory, help, document drafts, tasks and dispatches to
 * one transport. Drafts from a single attachment share one factory, while those that accept
 * several are written out with longer timeouts. Tasks and dispatches run over several requests,
 * and the caller keeps the id that the stop and collect calls need.
 */
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type Id, path } from './path'
import { verbs } from './verbs'

/**
 * Only attachments is typed, because its length decides the timeout; the other fields pass through
 * unexamined.
 */
type Turn = { attachments?: object[] } & Record<string, unknown>

export function aiEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  // Takes the route first and returns the function callers use. That function wraps its one
  // attachment in an array, so a file f is posted as { attachments: [f] }, the same shape the
  // multi-file drafts send.
  const draftFromOne = (route: string) => (attachment: object) =>
    post(route, { attachments: [attachment] }, { timeoutMs: 120_000 })

  return {
    conversations: (request: object = {}) => get('/ai/conversations', toQuery(request)),
    createConversation: (title = '', mode = 'work') => post('/ai/conversations', { title, mode }),
    renameConversation: (conversationId: Id, title: string) =>
      patch(path`/ai/conversations/${conversationId}`, { title }),
    deleteConversation: (conversationId: Id) => del(path`/ai/conversations/${conversationId}`),
    messages: (conversationId: Id, request: object = {}) =>
      get(path`/ai/conversations/${conversationId}/messages`, toQuery(request)),
    appendMessage: (conversationId: Id, body: object) => post(path`/ai/conversations/${conversationId}/messages`, body),

    memories: (request: object = {}) => get('/ai/memory', toQuery(request)),
    createMemory: (body: object) => post('/ai/memory', body),
    deleteMemory: (memoryId: Id) => del(path`/ai/memory/${memoryId}`),

    help: (body: object) => post('/ai/help', body),
    helpScreen: (body: object) => post('/ai/help/screen', body),
    // Attachments raise the limit to 90,000 ms. A missing or empty list has no truthy length, so
    // the options stay undefined.
    turn: (turn: Turn) => post('/ai/turn', turn, turn.attachments?.length ? { timeoutMs: 90_000 } : undefined),
    approvals: (body: object) => post('/ai/approvals', body),

    draftBill: draftFromOne('/ai/draft/bill'),
    draftExpense: draftFromOne('/ai/draft/expense'),
    draftPurchaseOrder: draftFromOne('/ai/draft/purchase-order'),
    draftHotelPurchaseOrder: draftFromOne('/ai/draft/hotel-purchase-order'),
    draftMaterialsPurchaseOrder: draftFromOne('/ai/draft/materials-purchase-order'),
    draftContact: draftFromOne('/ai/draft/contact'),
    draftGuest: draftFromOne('/ai/draft/guest'),
    draftTraveller: draftFromOne('/ai/draft/traveller'),
    draftSalesOrder: (attachments: object[]) => post('/ai/draft/sales-order', { attachments }, { timeoutMs: 180_000 }),
    draftSalesInvoice: (attachments: object[]) =>
      post('/ai/draft/sales-invoice', { attachments }, { timeoutMs: 180_000 }),
    // The message defaults to '', so the field is present in the body even when the caller gives
    // none.
    draftProductList: (attachments: object[], message = '') =>
      post('/ai/draft/product-list', { attachments, message }, { timeoutMs: 300_000 }),

    startTask: (body: object) => post('/ai/task/start', body, { timeoutMs: 60_000 }),
    stepTask: (body: object) => post('/ai/task/step', body, { timeoutMs: 60_000 }),
    stopTask: (taskId: Id) => post(path`/ai/task/${taskId}/stop`),
    startDispatch: (body: object) => post('/ai/dispatch/start', body, { timeoutMs: 60_000 }),
    // Unlike startDispatch, this sets no timeout, and the dispatch id goes in the route rather
    // than in the body.
    collectDispatch: (dispatchId: Id, parts: object[]) => post(path`/ai/dispatch/${dispatchId}/collect`, { parts }),
    stopDispatch: (dispatchId: Id) => post(path`/ai/dispatch/${dispatchId}/stop`),

    knowledge: (locale?: string) => get('/ai/knowledge', { locale }),
    sendLearningSignal: (body: object) => post('/ai/learning-signals', body),
  }
}
