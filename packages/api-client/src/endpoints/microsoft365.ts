/*
 * Calls the Microsoft 365 routes to create a Teams meeting, import contacts and browse OneDrive
 * and SharePoint. Drive, folder and item ids travel in the query, so these paths are fixed strings
 * and need no `path` helper.
 */
import type { CloudMeetingRequest } from '../records/platform'
import type { Query, Transport } from '../request'
import { verbs } from './verbs'

export function microsoft365Endpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    teamsMeeting: (request: CloudMeetingRequest) => post<{ joinUrl: string }>('/microsoft365/teams-meeting', request),
    // Takes no input, so the body is an empty object.
    importContacts: () => post('/microsoft365/import-contacts', {}),
    onedriveItems: (folder?: string) => get('/microsoft365/onedrive/items', { folder }),
    onedriveContent: (item: string) => get('/microsoft365/onedrive/content', { item }),
    sharepointSites: (search?: string) => get('/microsoft365/sharepoint/sites', { search }),
    sharepointItems: (query: Query) => get('/microsoft365/sharepoint/items', query),
    sharepointContent: (drive: string, item: string) => get('/microsoft365/sharepoint/content', { drive, item }),
  }
}
