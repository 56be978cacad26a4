/*
 * Builds the calls for teaching the assistant. Knowledge is created, updated, published and
 * archived directly, sources are kept as a collection, and quarantined proposals are read and then
 * approved or rejected.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function adminAiTeachingEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    /** What the assistant is taught: knowledge, sources and a quarantine of proposed knowledge. */
    aiTeaching: {
      knowledge: {
        list: (request: object = {}) => get('/admin/ai-teaching/knowledge', toQuery(request)),
        create: (kind: string, payload: object) => post('/admin/ai-teaching/knowledge', { kind, payload }),
        // Sends only the payload, so the kind given to create can't be changed through this call.
        update: (id: Id, payload: object) => patch(path`/admin/ai-teaching/knowledge/${id}`, { payload }),
        publish: (id: Id) => post(path`/admin/ai-teaching/knowledge/${id}/publish`),
        // Archiving is a DELETE on the entry's own path.
        archive: (id: Id) => del(path`/admin/ai-teaching/knowledge/${id}`),
      },
      sources: {
        ...collection('/admin/ai-teaching/sources', ['list', 'update', 'remove']),
        add: (url: string, label = '') => post('/admin/ai-teaching/sources', { url, label }),
      },
      quarantine: {
        ...collection('/admin/ai-teaching/quarantine', ['list', 'get']),
        // Takes kind and payload again beside the id, so the caller states what is approved;
        // reject needs the id alone.
        approve: (id: Id, kind: string, payload: object) =>
          post(path`/admin/ai-teaching/quarantine/${id}/approve`, { kind, payload }),
        reject: (id: Id) => post(path`/admin/ai-teaching/quarantine/${id}/reject`),
      },
    },
  }
}
