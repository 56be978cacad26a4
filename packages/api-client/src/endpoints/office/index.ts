/*
 * Gathers the office calls: browsing, folders, files, trash, sharing and knowledge articles.
 * Sharing calls are spread in beside the file calls, so their names must differ from the ones
 * here, or the later one would replace the earlier. Article calls sit under `knowledge` and can
 * reuse names such as `trash`. File contents travel as raw bytes on upload and come back as a Blob
 * on download.
 */
import type { Transport } from '../../request'
import { type FileBytes, fileNameHeader } from '../files'
import { type Id, path } from '../path'
import { verbs } from '../verbs'
import { knowledgeCalls } from './knowledge'
import { sharingCalls } from './sharing'

export function officeEndpoints(transport: Transport) {
  const { get, post, put, patch, del } = verbs(transport)
  return {
    spaces: () => get('/office/spaces'),
    recent: (kind?: string) => get('/office/recent', { kind }),
    // The search text is sent under the name `q`.
    searchFiles: (text: string, kind?: string) => get('/office/search', { q: text, kind }),
    fileDetails: (id: Id) => get(path`/office/files/${id}/details`),
    folderDetails: (id: Id) => get(path`/office/folders/${id}/details`),

    // Without a target folder the body is {}, so the request names no destination.
    copyFile: (id: Id, folderId?: Id) => post(path`/office/files/${id}/copy`, folderId ? { folderId } : {}),
    copyFolder: (id: Id, folderId?: Id) => post(path`/office/folders/${id}/copy`, folderId ? { folderId } : {}),
    // The undefined fills the query's place, so that `binary` reaches the options and the answer
    // can be read as a Blob.
    downloadFolder: (id: Id) => get<Blob>(path`/office/folders/${id}/download`, undefined, { binary: true }),

    folder: (id: Id) => get(path`/office/folders/${id}`),
    createFolder: (folder: object) => post('/office/folders', folder),
    updateFolder: (id: Id, changes: object) => patch(path`/office/folders/${id}`, changes),
    // A null parent is a valid value and is sent on as it is, unlike the optional folder of a
    // copy.
    moveFolder: (id: Id, parentId: Id | null) => post(path`/office/folders/${id}/move`, { parentId }),
    // The mode belongs in the query; the second argument of `del` is the body, which stays
    // undefined.
    deleteFolder: (id: Id, mode?: string) => del(path`/office/folders/${id}`, undefined, { query: { mode } }),

    file: (id: Id) => get(path`/office/files/${id}`),
    updateFile: (id: Id, changes: object) => patch(path`/office/files/${id}`, changes),
    moveFile: (id: Id, folderId: Id) => post(path`/office/files/${id}/move`, { folderId }),
    deleteFile: (id: Id) => del(path`/office/files/${id}`),
    upload: (folderId: Id, file: FileBytes, fileName: string) =>
      post(path`/office/folders/${folderId}/files`, file, { headers: fileNameHeader(fileName) }),
    download: (id: Id) => get<Blob>(path`/office/files/${id}/content`, undefined, { binary: true }),
    /** `sha256` is that of the content to replace, so that nobody's newer version is lost. */
    replace: (id: Id, content: FileBytes, sha256: string) =>
      put(path`/office/files/${id}/content`, content, { headers: { 'X-If-Match-Sha256': sha256 } }),

    trash: () => get('/office/trash'),
    restoreFile: (id: Id) => post(path`/office/files/${id}/restore`),
    restoreFolder: (id: Id) => post(path`/office/folders/${id}/restore`),
    // Deletes through the trash address, whereas `deleteFile` deletes through the file's own.
    purgeFile: (id: Id) => del(path`/office/trash/${id}`),
    // Addresses the trash as a whole, so no id limits what is deleted.
    emptyTrash: () => del('/office/trash'),

    ...sharingCalls(transport),
    knowledge: knowledgeCalls(transport),
  }
}
