/*
 * Calls for the knowledge articles: the tree of a space, search, versions and edits. Moving,
 * trashing and restoring are posts to an address below the article.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function knowledgeCalls(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    tree: (space: string) => get('/office/articles', { space }),
    // The offset counts hits, not pages: with a limit of 20, the third page starts at offset 40.
    search: (text: string, limit = 20, offset = 0) => get('/office/articles/search', { q: text, limit, offset }),
    get: (id: Id) => get(path`/office/articles/${id}`),
    versions: (id: Id) => get(path`/office/articles/${id}/versions`),
    version: (id: Id, versionId: Id) => get(path`/office/articles/${id}/versions/${versionId}`),
    create: (article: object) => post('/office/articles', article),
    update: (id: Id, changes: object) => post(path`/office/articles/${id}`, changes),
    // A null parent is passed on in the body as null.
    move: (id: Id, parentId: Id | null) => post(path`/office/articles/${id}/move`, { parentId }),
    trash: (id: Id) => post(path`/office/articles/${id}/trash`),
    restore: (id: Id) => post(path`/office/articles/${id}/restore`),
  }
}
