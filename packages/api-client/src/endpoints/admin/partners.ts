/*
 * Builds the calls for partner applications, partners and the customers attributed to them, and
 * for commissions. Applications are approved or declined by their own id, and commissions are
 * approved, paid or voided by theirs.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function adminPartnersEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    /** Applications and partners of the partner programme. */
    partners: {
      applications: (request: object = {}) => get('/admin/partners/applications', toQuery(request)),
      application: (applicationId: Id) => get(path`/admin/partners/applications/${applicationId}`),
      approveApplication: (applicationId: Id, body: object) =>
        post(path`/admin/partners/applications/${applicationId}/approve`, body),
      declineApplication: (applicationId: Id, note: string) =>
        post(path`/admin/partners/applications/${applicationId}/decline`, { note }),
      ...collection('/admin/partners', ['list', 'get', 'update']),
      customers: (id: Id, request: object = {}) => get(path`/admin/partners/${id}/customers`, toQuery(request)),
      // The partner's id goes in the path and the customer's in the body.
      attributeCustomer: (id: Id, tenantId: Id) => post(path`/admin/partners/${id}/customers`, { tenantId }),
      // Expects the id of the attribution, not that of the partner or the customer.
      endEarning: (attributionId: Id) => post(path`/admin/partners/attributions/${attributionId}/end`),
    },
    commissions: {
      list: (request: object = {}) => get('/admin/partners/commissions', toQuery(request)),
      summary: () => get('/admin/partners/commissions/summary'),
      // Sends neither an id nor a period, so the caller can't narrow what is accrued.
      accrue: () => post('/admin/partners/commissions/accrue'),
      approve: (id: Id) => post(path`/admin/partners/commissions/${id}/approve`),
      // Sends a payment reference, where void sends a reason. No order between approve and pay is
      // checked here.
      pay: (id: Id, reference: string) => post(path`/admin/partners/commissions/${id}/pay`, { reference }),
      void: (id: Id, reason: string) => post(path`/admin/partners/commissions/${id}/void`, { reason }),
    },
  }
}
