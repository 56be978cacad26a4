/*
 * Serves the portal's onboarding and sticky notes. A note is changed or removed by its id, while
 * reordering is one call for several notes.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function portalEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  return {
    onboarding: () => get('/portal/onboarding'),
    dismissOnboarding: () => post('/portal/onboarding/dismiss'),
    stickyNotes: () => get('/portal/sticky-notes'),
    createStickyNote: (note: object) => post('/portal/sticky-notes', note),
    updateStickyNote: (id: Id, changes: object) => patch(path`/portal/sticky-notes/${id}`, changes),
    removeStickyNote: (id: Id) => del(path`/portal/sticky-notes/${id}`),
    // The position in the array carries the order, so the ids must already be sorted as wanted.
    reorderStickyNotes: (orderedIds: Id[]) => post('/portal/sticky-notes/reorder', { orderedIds }),
  }
}
