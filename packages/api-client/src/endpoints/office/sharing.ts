/*
 * Covers three ways of opening office items to others. Shares exist in matching pairs for files
 * and folders, which differ only in the path. Hand-offs are created for a file but revoked by
 * their own id, and access grants are likewise revoked by the id of the grant.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

/** Who else may see a file or folder: shares, hand-offs and access grants. */
export function sharingCalls(transport: Transport) {
  const { get, post, put, del } = verbs(transport)
  return {
    sharedWithMe: () => get('/office/shared-with-me'),
    shareTargets: (text = '') => get('/office/share-targets', { q: text }),
    fileShares: (id: Id) => get(path`/office/files/${id}/shares`),
    folderShares: (id: Id) => get(path`/office/folders/${id}/shares`),
    // The put goes to the same address that `fileShares` reads.
    setFileShare: (id: Id, share: object) => put(path`/office/files/${id}/shares`, share),
    setFolderShare: (id: Id, share: object) => put(path`/office/folders/${id}/shares`, share),
    // A share has no id of its own here: the kind and the target together pick it out, each as one
    // path segment.
    removeFileShare: (id: Id, kind: string, target: Id) => del(path`/office/files/${id}/shares/${kind}/${target}`),
    removeFolderShare: (id: Id, kind: string, target: Id) => del(path`/office/folders/${id}/shares/${kind}/${target}`),
    fileShareHistory: (id: Id) => get(path`/office/files/${id}/share-history`),
    folderShareHistory: (id: Id) => get(path`/office/folders/${id}/share-history`),

    createHandoff: (fileId: Id, mode: string) => post(path`/office/files/${fileId}/handoff`, { mode }),
    handoffs: () => get('/office/handoffs'),
    revokeHandoff: (id: Id) => del(path`/office/handoffs/${id}`),

    createAccessGrant: (grant: object) => post('/office/access-grants', grant),
    accessGrants: () => get('/office/access-grants'),
    revokeAccessGrant: (id: Id) => del(path`/office/access-grants/${id}`),
    // Opening goes by token and not by grant id, and the token travels in the body, not in the
    // address.
    openAccessGrant: (token: string, folderId?: Id) => post('/office/access-grants/open', { token, folderId }),
  }
}
