/*
 * Exposes the follow-up routes as one object, grouped by what they act on: follow-ups at the top
 * level, then detectors, suggestions, rotas, plans and the rest as nested groups. The verbs are
 * taken from the transport once and shared by all the groups. A method puts ids in the path and
 * everything else in the query or body, then returns the verb's result. Nothing is cached here, so
 * a caller who needs fresh data after a change has to read again.
 */
import type { PagedList } from '../records/list'
import type { FollowUp, FollowUpRequest } from '../records/platform'
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function followEndpoints(transport: Transport) {
  const { get, post, put, patch, del } = verbs(transport)
  return {
    list: (request: object = {}) => get<PagedList<FollowUp>>('/follow/follow-ups', toQuery(request)),
    get: (id: Id) => get(path`/follow/follow-ups/${id}`),
    // `summary` takes the place of an id in the path, so `get('summary')` would reach the same
    // route.
    summary: () => get('/follow/follow-ups/summary'),
    create: (followUp: FollowUpRequest) => post<FollowUp>('/follow/follow-ups', followUp),
    update: (id: Id, changes: object) => patch(path`/follow/follow-ups/${id}`, changes),
    chase: (id: Id, body: object) => post(path`/follow/follow-ups/${id}/chase`, body),
    resolve: (id: Id, body: object) => post(path`/follow/follow-ups/${id}/resolve`, body),
    reopen: (id: Id) => post(path`/follow/follow-ups/${id}/reopen`),
    // Takes no date or length and sends no body, so a caller can't choose here how long the snooze
    // lasts.
    snooze: (id: Id) => post(path`/follow/follow-ups/${id}/snooze`),
    remove: (id: Id) => del(path`/follow/follow-ups/${id}`),

    detectors: {
      list: () => get('/follow/detectors'),
      // Detectors are changed with POST on their own path, where follow-ups, rotas, plans and
      // templates use PATCH.
      update: (id: Id, body: object) => post(path`/follow/detectors/${id}`, body),
      run: () => post('/follow/detectors/run'),
    },
    ai: {
      today: () => get('/follow/ai/today'),
      // Same path as `today`; the method alone tells the two apart, so swapping GET and POST would
      // change what is asked for.
      rank: () => post('/follow/ai/today'),
      draft: (id: Id) => post(path`/follow/follow-ups/${id}/draft`),
      setReadMessages: (enabled: boolean) => post('/follow/ai/read-messages', { enabled }),
    },
    suggestions: {
      list: () => get('/follow/suggestions'),
      // Without a due date the body is still an object, `{}`, and an empty string counts as no
      // date.
      accept: (id: Id, dueOn?: string) => post(path`/follow/suggestions/${id}/accept`, dueOn ? { dueOn } : {}),
      dismiss: (id: Id) => post(path`/follow/suggestions/${id}/dismiss`),
    },
    smartLists: {
      list: () => get('/follow/smart-lists'),
      create: (body: object) => post('/follow/smart-lists', body),
      remove: (id: Id) => del(path`/follow/smart-lists/${id}`),
    },
    rules: {
      list: () => get('/follow/rules'),
      // Rules are addressed by key and can just be switched on or off here; there is no route to
      // create or remove one.
      set: (key: Id, enabled: boolean) => put(path`/follow/rules/${key}`, { enabled }),
    },
    rotas: {
      list: () => get('/follow/rotas'),
      get: (id: Id) => get(path`/follow/rotas/${id}`),
      create: (body: object) => post('/follow/rotas', body),
      update: (id: Id, changes: object) => patch(path`/follow/rotas/${id}`, changes),
      remove: (id: Id) => del(path`/follow/rotas/${id}`),
      // Members go in one PUT with a single body, while customers are added and removed one at a
      // time below.
      setMembers: (id: Id, body: object) => put(path`/follow/rotas/${id}/members`, body),
      addCustomer: (id: Id, partyId: Id) => post(path`/follow/rotas/${id}/customers`, { partyId }),
      // The customer is named by the same party id that `addCustomer` sends in its body.
      removeCustomer: (id: Id, partyId: Id) => del(path`/follow/rotas/${id}/customers/${partyId}`),
    },
    customers: {
      // The text is sent as `q`, even when it is empty.
      search: (text: string) => get('/follow/customers', { q: text }),
    },
    plans: {
      list: (request: object = {}) => get('/follow/plans', toQuery(request)),
      create: (body: object) => post('/follow/plans', body),
      update: (id: Id, changes: object) => patch(path`/follow/plans/${id}`, changes),
      remove: (id: Id) => del(path`/follow/plans/${id}`),
    },
    enrolments: {
      list: (request: object = {}) => get('/follow/enrolments', toQuery(request)),
      create: (body: object) => post('/follow/enrolments', body),
      // An enrolment is ended by a POST to `stop`; this group has no delete.
      stop: (id: Id) => post(path`/follow/enrolments/${id}/stop`),
    },
    templates: {
      list: (request: object = {}) => get('/follow/templates', toQuery(request)),
      create: (body: object) => post('/follow/templates', body),
      update: (id: Id, changes: object) => patch(path`/follow/templates/${id}`, changes),
      remove: (id: Id) => del(path`/follow/templates/${id}`),
    },
    escalations: {
      list: (request: object = {}) => get('/follow/escalations', toQuery(request)),
      assign: (id: Id, toUserId: Id) => post(path`/follow/escalations/${id}/assign`, { toUserId }),
    },
    reports: {
      summary: () => get('/follow/reports/summary'),
    },
    settings: {
      get: () => get('/follow/settings'),
      update: (changes: object) => patch('/follow/settings', changes),
    },
  }
}
