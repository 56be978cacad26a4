/*
 * Covers both ends of a tracking link. Links are listed, sent and revoked by shipment id, while
 * the recipient's page and photo are read by the link's code alone.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

/**
 * Kept outside the factory because it is used twice: photo fetches this path as a Blob, and
 * callers also get the function itself when they need the path without a request.
 */
const photoPath = (code: string) => path`/public/tracking/${code}/photo`

export function logisticsTrackingLinksEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    /** A shipment's links for its recipient. */
    trackingLinks: {
      list: (shipmentId: Id) => get(path`/logistics/shipments/${shipmentId}/tracking-links`),
      send: (shipmentId: Id, body: object) => post(path`/logistics/shipments/${shipmentId}/tracking-links`, body),
      revoke: (shipmentId: Id, linkId: Id) =>
        post(path`/logistics/shipments/${shipmentId}/tracking-links/${linkId}/revoke`),
    },
    /** The page a recipient opens from a tracking link. */
    publicTracking: {
      get: (code: string) => get(path`/public/tracking/${code}`),
      photoPath,
      photo: (code: string) => get<Blob>(photoPath(code), undefined, { binary: true }),
    },
  }
}
