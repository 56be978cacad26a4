/*
 * Serves a driver's own run: read it, start a route, then report arrival, delivery or failure at a
 * stop and store files captured there. The read can be narrowed by date and assignment, while the
 * writes name their route or stop by id.
 */
import type { Transport } from '../../request'
import type { FileBytes } from '../files'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

interface RunArtefact {
  contentType: string
  kind: string
  /** The caller's own reference for the artefact. */
  clientRef: string
  capturedAt?: string
}

/**
 * The file fills the request body, so its details travel as headers. X-Captured-At is left out
 * when capturedAt is undefined or empty, because spreading such a value adds no key.
 */
const artefactHeaders = ({ contentType, kind, clientRef, capturedAt }: RunArtefact) => ({
  'Content-Type': contentType,
  'X-Artefact-Kind': kind,
  'X-Client-Ref': clientRef,
  ...(capturedAt && { 'X-Captured-At': capturedAt }),
})

export function logisticsMyRunEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    /** The signed-in driver's run. */
    myRun: {
      get: (date?: string, assignment?: Id) => get('/logistics/my-run', { date, assignment }),
      start: (routeId: Id, body: object = {}) => post(path`/logistics/my-run/routes/${routeId}/start`, body),
      arrive: (stopId: Id, body: object) => post(path`/logistics/my-run/stops/${stopId}/arrive`, body),
      deliver: (stopId: Id, body: object) => post(path`/logistics/my-run/stops/${stopId}/deliver`, body),
      fail: (stopId: Id, body: object) => post(path`/logistics/my-run/stops/${stopId}/fail`, body),
      storeArtefact: (stopId: Id, file: FileBytes, meta: RunArtefact) =>
        post(path`/logistics/my-run/stops/${stopId}/artefacts`, file, { headers: artefactHeaders(meta) }),
    },
  }
}
