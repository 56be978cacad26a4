/*
 * Builds the calls for six kinds of stock document: adjustments, issues, openings, receipts,
 * transfers and counts. They share one pattern of listing, creating, posting by id and reversing
 * by id, except that a transfer is dispatched and confirmed in place of being posted. Creating and
 * posting are separate requests, so a caller that wants both must make both. No state is held
 * here, and no order between the steps is checked before sending.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function materialsStockDocumentsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    adjustments: (request: object = {}) => get('/materials/adjustments', toQuery(request)),
    createAdjustment: (body: object) => post('/materials/adjustments', body),
    // The word post stands here for two things: the HTTP verb, and the last part of the route. Id
    // 7 gives a POST to /materials/adjustments/7/post, with no body.
    postAdjustment: (id: Id) => post(path`/materials/adjustments/${id}/post`),
    // A reversal requires a body, unlike posting; the same holds for the other documents below.
    reverseAdjustment: (id: Id, body: object) => post(path`/materials/adjustments/${id}/reverse`, body),

    issues: (request: object = {}) => get('/materials/issues', toQuery(request)),
    createIssue: (body: object) => post('/materials/issues', body),
    postIssue: (id: Id) => post(path`/materials/issues/${id}/post`),
    reverseIssue: (id: Id, body: object) => post(path`/materials/issues/${id}/reverse`, body),

    openings: (request: object = {}) => get('/materials/openings', toQuery(request)),
    createOpening: (body: object) => post('/materials/openings', body),
    postOpening: (id: Id) => post(path`/materials/openings/${id}/post`),
    reverseOpening: (id: Id, body: object) => post(path`/materials/openings/${id}/reverse`, body),

    receipts: (request: object = {}) => get('/materials/receipts', toQuery(request)),
    createReceipt: (body: object) => post('/materials/receipts', body),
    postReceipt: (id: Id) => post(path`/materials/receipts/${id}/post`),
    reverseReceipt: (id: Id, body: object) => post(path`/materials/receipts/${id}/reverse`, body),

    transfers: (request: object = {}) => get('/materials/transfers', toQuery(request)),
    createTransfer: (body: object) => post('/materials/transfers', body),
    // Dispatch and confirm are two requests on the same transfer id, so goods can be on their way
    // between them.
    dispatchTransfer: (id: Id) => post(path`/materials/transfers/${id}/dispatch`),
    // Without details the body is an empty object, not a missing one.
    confirmTransfer: (id: Id, body: object = {}) => post(path`/materials/transfers/${id}/confirm`, body),
    reverseTransfer: (id: Id, body: object) => post(path`/materials/transfers/${id}/reverse`, body),

    stockCounts: (request: object = {}) => get('/materials/stock-counts', toQuery(request)),
    createStockCount: (body: object) => post('/materials/stock-counts', body),
    postStockCount: (id: Id) => post(path`/materials/stock-counts/${id}/post`),
    reverseStockCount: (id: Id, body: object) => post(path`/materials/stock-counts/${id}/reverse`, body),
  }
}
