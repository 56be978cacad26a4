/*
 * Builds the calls for a project's files; each one needs the project id, even when a file id is
 * given.
 */
import type { Transport } from '../../request'
import { type FileBytes, fileNameHeader } from '../files'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function projectFilesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    files: {
      list: (projectId: Id) => get(path`/projects/${projectId}/files`),
      // The file itself is the request body, which leaves no field for its name, so the name
      // travels in a header made by `fileNameHeader`.
      upload: (projectId: Id, file: FileBytes, fileName: string) =>
        post(path`/projects/${projectId}/files`, file, { headers: fileNameHeader(fileName) }),
      download: (projectId: Id, fileId: Id) =>
        get<Blob>(path`/projects/${projectId}/files/${fileId}/content`, undefined, { binary: true }),
      remove: (projectId: Id, fileId: Id) => post(path`/projects/${projectId}/files/${fileId}/remove`),
      restore: (projectId: Id, fileId: Id) => post(path`/projects/${projectId}/files/${fileId}/restore`),
    },
  }
}
