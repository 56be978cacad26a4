/*
 * Builds the calls that read, save and preview the company's document templates, its document
 * identity and the payslip template. `verbs` binds the request functions to the given transport,
 * and each returned function only puts together a path with a query or a body. A saved template is
 * previewed with a GET, while unsaved options travel in the body of a POST to the same path.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

/** How the company's printed documents look. A roll width is that of a receipt printer. */
export function documentCalls(transport: Transport) {
  const { get, post, put } = verbs(transport)
  return {
    documentTemplates: () => get('/tenants/current/document-templates'),
    documentTemplate: (id: Id) => get(path`/tenants/current/document-templates/${id}`),
    saveDocumentTemplate: (id: Id, options: object) =>
      put(path`/tenants/current/document-templates/${id}`, { options }),
    documentIdentity: () => get('/tenants/current/document-identity'),
    // Spreading false adds nothing, so `clearLegalName` is in the body only when it is true.
    saveDocumentIdentity: (identity: object, clearLegalName = false) =>
      put('/tenants/current/document-identity', { identity, ...(clearLegalName && { clearLegalName }) }),
    // The test is against undefined, so a width of 0 would still be sent, as '0'; a width of 80
    // becomes { rollWidth: '80' }.
    previewDocument: (id: Id, rollWidth?: number) =>
      get(
        path`/tenants/current/document-templates/${id}/preview`,
        rollWidth === undefined ? undefined : { rollWidth: String(rollWidth) },
      ),
    previewDocumentDraft: (id: Id, options: object, rollWidth?: number) =>
      post(path`/tenants/current/document-templates/${id}/preview`, { options, rollWidth }),
    previewPayslipTemplate: () => get('/hr/payslip-template/preview'),
    previewPayslipTemplateDraft: (options: object) => post('/hr/payslip-template/preview', { options }),
  }
}
