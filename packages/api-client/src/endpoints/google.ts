/*
 * Asks the API for Meet links, a contact import and Drive items through its `/google` routes.
 */
import type { CloudMeetingRequest } from '../records/platform'
import type { Transport } from '../request'
import { verbs } from './verbs'

export function googleEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    meetLink: (request: CloudMeetingRequest) => post<{ joinUrl: string }>('/google/meet-link', request),
    importContacts: () => post('/google/import-contacts', {}),
    // Without a folder the `folder` key is still passed, as undefined.
    driveItems: (folder?: string) => get('/google/drive/items', { folder }),
    driveContent: (item: string) => get('/google/drive/content', { item }),
  }
}
