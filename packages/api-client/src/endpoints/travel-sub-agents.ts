/*
 * Builds the calls for sub-agents: their list, their statements as data, document, PDF or email,
 * and their payouts. The reads turn an open request object into a query, while the email call
 * takes a fixed range and a separate recipient.
 */
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type Id, path } from './path'
import { verbs } from './verbs'

/**
 * Names the only fields that `email` passes on; it picks them one by one, so a new field must be
 * added there too.
 */
interface StatementRange {
  from?: string
  to?: string
  currency?: string
}

export function travelSubAgentsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    subAgents: {
      list: (request: object = {}) => get('/travel/sub-agents', toQuery(request)),
      statement: (id: Id, request: object = {}) => get(path`/travel/sub-agents/${id}/statement`, toQuery(request)),
      document: (id: Id, request: object = {}) =>
        get(path`/travel/sub-agents/${id}/statement/document`, toQuery(request)),
      pdf: (id: Id, request: object = {}) =>
        get<Blob>(path`/travel/sub-agents/${id}/statement/pdf`, toQuery(request), { binary: true }),
      // Two values are called `to`: the end of the range goes in the query and the recipient in
      // the body, which keeps them apart. A missing or empty recipient gives the body {}.
      email: (id: Id, { from, to, currency }: StatementRange = {}, recipient?: string) =>
        post(path`/travel/sub-agents/${id}/statement/email`, recipient ? { to: recipient } : {}, {
          query: { from, to, currency },
        }),
      payouts: (id: Id) => get(path`/travel/sub-agents/${id}/payouts`),
      recordPayout: (id: Id, body: object) => post(path`/travel/sub-agents/${id}/payouts`, body),
      // Needs both ids, as a payout is addressed under its sub-agent; the reason is required by
      // the signature.
      takeBack: (id: Id, payoutId: Id, reason: string) =>
        post(path`/travel/sub-agents/${id}/payouts/${payoutId}/take-back`, { reason }),
    },
  }
}
