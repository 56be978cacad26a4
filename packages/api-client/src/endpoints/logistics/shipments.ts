/*
 * Holds the shipment calls, covering the waybill, events, charges and captured files, with lookups
 * for tracking, deliveries and warehouses. A file is stored under an event of a shipment but
 * fetched by its own artefact id. Events are corrected and charges reversed by a post to the
 * entry's sub-path; there is no call here that deletes one.
 */
import type { Transport } from '../../request'
import { type FileBytes, fileNameHeader, tokenDownload } from '../files'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

/** A delivery photo, a signature or another file captured on the way. */
interface ShipmentArtefact {
  contentType: string
  kind?: string
  fileName?: string
  capturedAt?: string
}

/**
 * Just the content type is set unconditionally. An optional field adds its header when it is
 * non-empty: with kind 'photo' and nothing else, the result holds Content-Type and
 * X-Artefact-Kind. The file name goes through fileNameHeader, which returns the header entries to
 * merge in.
 */
const artefactHeaders = ({ contentType, kind, fileName, capturedAt }: ShipmentArtefact) => ({
  'Content-Type': contentType,
  ...(kind && { 'X-Artefact-Kind': kind }),
  ...(fileName && fileNameHeader(fileName)),
  ...(capturedAt && { 'X-Captured-At': capturedAt }),
})

export function logisticsShipmentsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    shipments: {
      ...collection('/logistics/shipments', ['list', 'get', 'create']),
      waybill: (id: Id, language?: string) => get(path`/logistics/shipments/${id}/waybill`, { language }),
      waybillPdf: (id: Id, language?: string) =>
        get<Blob>(path`/logistics/shipments/${id}/waybill/pdf`, { language }, { binary: true }),
      nameCustomer: (id: Id, partyId: Id) => post(path`/logistics/shipments/${id}/customer`, { partyId }),
      charges: (id: Id) => get(path`/logistics/shipments/${id}/charges`),
      recordEvent: (id: Id, body: object) => post(path`/logistics/shipments/${id}/events`, body),
      // Both ids are needed, since the path names the event within its shipment.
      correctEvent: (shipmentId: Id, eventId: Id, body: object) =>
        post(path`/logistics/shipments/${shipmentId}/events/${eventId}/correct`, body),
      listArtefacts: (id: Id) => get(path`/logistics/shipments/${id}/artefacts`),
      artefactLink: (artefactId: Id) => get(path`/logistics/artefacts/${artefactId}/link`),
      // The token stays out of the path: tokenDownload turns it into the request options. The
      // undefined before it fills the place of the query.
      downloadArtefact: (artefactId: Id, token: string) =>
        get<Blob>(path`/logistics/artefacts/${artefactId}`, undefined, tokenDownload(token)),
      // The file is the whole body, so there is no room in it for the metadata, which
      // artefactHeaders puts into headers instead.
      storeArtefact: (shipmentId: Id, eventId: Id, file: FileBytes, meta: ShipmentArtefact) =>
        post(path`/logistics/shipments/${shipmentId}/events/${eventId}/artefacts`, file, {
          headers: artefactHeaders(meta),
        }),
      postCharge: (id: Id, body: object) => post(path`/logistics/shipments/${id}/charges`, body),
      reverseCharge: (shipmentId: Id, chargeId: Id, reason: string) =>
        post(path`/logistics/shipments/${shipmentId}/charges/${chargeId}/reverse`, { reason }),
    },
    tracking: {
      byNumber: (number: Id) => get(path`/logistics/tracking/${number}`),
    },
    deliveries: {
      list: () => get('/logistics/deliveries'),
    },
    warehouses: {
      list: () => get('/logistics/warehouses'),
    },
  }
}
