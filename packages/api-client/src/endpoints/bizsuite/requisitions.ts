/*
 * Covers a purchase request from creation through approval to conversion into purchase orders,
 * together with its attachments. Each change of state is a POST to an action path below the
 * request's id.
 */
import type { Transport } from '../../request'
import { type FileBytes, ownNameHeader } from '../files'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function bizsuiteRequisitionsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    /** Purchase requests awaiting approval. */
    requisitions: {
      ...collection('/bizsuite/requisitions', ['list', 'get', 'create']),
      options: () => get('/bizsuite/requisitions/options'),
      // Updates are a POST to the record itself, which is why collection is not asked for
      // 'update'.
      update: (id: Id, changes: object) => post(path`/bizsuite/requisitions/${id}`, changes),
      submit: (id: Id) => post(path`/bizsuite/requisitions/${id}/submit`),
      withdraw: (id: Id) => post(path`/bizsuite/requisitions/${id}/withdraw`),
      cancel: (id: Id) => post(path`/bizsuite/requisitions/${id}/cancel`),
      close: (id: Id) => post(path`/bizsuite/requisitions/${id}/close`),
      // A missing or empty note sends {}, so the note member is absent rather than ''.
      approve: (id: Id, note?: string) => post(path`/bizsuite/requisitions/${id}/approve`, note ? { note } : {}),
      reject: (id: Id, note: string) => post(path`/bizsuite/requisitions/${id}/reject`, { note }),
      // No id is in the path, so the body has to say what is converted.
      convert: (body: object) => post('/bizsuite/requisitions/purchase-orders', body),
      // The file itself is the body, which leaves the header to carry its name.
      attach: (id: Id, file: FileBytes) =>
        post(path`/bizsuite/requisitions/${id}/attachments`, file, {
          headers: ownNameHeader(file),
          timeoutMs: 120_000,
        }),
      // The undefined fills the query's place so that binary lands in the options.
      attachment: (requisitionId: Id, attachmentId: Id) =>
        get<Blob>(path`/bizsuite/requisitions/${requisitionId}/attachments/${attachmentId}`, undefined, {
          binary: true,
        }),
      detach: (requisitionId: Id, attachmentId: Id) =>
        post(path`/bizsuite/requisitions/${requisitionId}/attachments/${attachmentId}/delete`),
    },
  }
}
