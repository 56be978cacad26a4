/*
 * Builds the calls for one traveller's profile, papers, loyalty entries, related people and files,
 * and for the traveller book as a whole. Entries below a traveller are added and removed under
 * that traveller's id. Files differ: they are uploaded as raw content with their details beside
 * it, and are linked and downloaded by file id alone. The book calls cover expiry, duplicates,
 * settings and the steps that prepare an import into a docket.
 */
import type { Transport } from '../request'
import { type FileBytes, fileNameHeader, tokenDownload } from './files'
import { type Id, path } from './path'
import { shapes } from './shapes'
import { verbs } from './verbs'

export function travelTravellersEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  const { picture } = shapes(transport)
  return {
    profile: {
      get: (id: Id) => get(path`/travel/travellers/${id}/profile`),
      history: (id: Id) => get(path`/travel/travellers/${id}/history`),
      activity: (id: Id) => get(path`/travel/travellers/${id}/activity`),
      // The changes go to the traveller's own path, although the profile is read from /profile
      // below it.
      update: (id: Id, changes: object) => patch(path`/travel/travellers/${id}`, changes),
      care: (id: Id) => get(path`/travel/travellers/${id}/care`),
      updateCare: (id: Id, changes: object) => patch(path`/travel/travellers/${id}/care`, changes),
      link: (id: Id, partyId: Id) => post(path`/travel/travellers/${id}/party`, { partyId }),
      picture: picture('/travel/travellers'),
      // The two ids are not interchangeable: the first goes into the path and the second into the
      // body as `mergedId`. `undoMerge` takes the id of the merge, not of either traveller.
      merge: (id: Id, mergedId: Id) => post(path`/travel/travellers/${id}/merge`, { mergedId }),
    },
    papers: {
      add: (travellerId: Id, body: object) => post(path`/travel/travellers/${travellerId}/papers`, body),
      update: (travellerId: Id, paperId: Id, changes: object) =>
        patch(path`/travel/travellers/${travellerId}/papers/${paperId}`, changes),
      remove: (travellerId: Id, paperId: Id) => del(path`/travel/travellers/${travellerId}/papers/${paperId}`),
    },
    loyalty: {
      add: (travellerId: Id, body: object) => post(path`/travel/travellers/${travellerId}/loyalty`, body),
      remove: (travellerId: Id, loyaltyId: Id) => del(path`/travel/travellers/${travellerId}/loyalty/${loyaltyId}`),
    },
    people: {
      add: (travellerId: Id, body: object) => post(path`/travel/travellers/${travellerId}/people`, body),
      remove: (travellerId: Id, personId: Id) => del(path`/travel/travellers/${travellerId}/people/${personId}`),
    },
    files: {
      list: (travellerId: Id) => get(path`/travel/travellers/${travellerId}/files`),
      // The file itself is the body, which leaves no room there for other fields. So the kind and
      // the optional document id travel in the query, and the name in a header built by
      // `fileNameHeader`. The call is given 30 seconds.
      upload: (travellerId: Id, file: FileBytes, fileName: string, kind: string, documentId?: Id) =>
        post(path`/travel/travellers/${travellerId}/files`, file, {
          query: { kind, documentId },
          headers: fileNameHeader(fileName),
          timeoutMs: 30_000,
        }),
      link: (fileId: Id) => get(path`/travel/traveller-files/${fileId}/link`),
      // The undefined fills the place of the query, so that the options made from the token come
      // third.
      download: (fileId: Id, token: string) =>
        get<Blob>(path`/travel/traveller-files/${fileId}`, undefined, tokenDownload(token)),
      // Takes the traveller's id as well, unlike `link` and `download`, which need only the
      // file's.
      remove: (travellerId: Id, fileId: Id) => del(path`/travel/travellers/${travellerId}/files/${fileId}`),
    },
    /** The traveller book as a whole. */
    book: {
      // The number is sent as text: 3 gives '3' and 0 gives '0'. Without a number, `months` is
      // undefined.
      expiring: (months?: number) => get('/travel/travellers-expiring', { months: months?.toString() }),
      duplicates: () => get('/travel/traveller-duplicates'),
      undoMerge: (mergeId: Id) => post(path`/travel/traveller-merges/${mergeId}/undo`),
      settings: () => get('/travel/traveller-settings'),
      saveSettings: (changes: object) => patch('/travel/traveller-settings', changes),
      // Only sends the rows to the match step below the import path; `importTravellers` among the
      // docket calls posts rows to the import itself.
      importMatch: (docketId: Id, rows: object[]) =>
        post(path`/travel/dockets/${docketId}/travellers/import/match`, { rows }),
      // Takes the workbook as base64 text, so the caller encodes it first. It is tied to a docket
      // through the path.
      importReadXlsx: (docketId: Id, xlsxBase64: string) =>
        post(path`/travel/dockets/${docketId}/travellers/import/read-xlsx`, { xlsxBase64 }),
    },
  }
}
