/*
 * Builds the calls for the file safety board, its events and its scanner.
 */
import type { Query, Transport } from '../../request'
import { verbs } from '../verbs'

export function adminFileSafetyEndpoints(transport: Transport) {
  const { get, post, put } = verbs(transport)
  return {
    fileSafety: {
      board: () => get('/admin/file-safety'),
      events: (query: Query = {}) => get('/admin/file-safety/events', query),
      // Saving is allowed 150 seconds, as long as the scanner test below.
      saveScanner: (body: object) => put('/admin/file-safety/scanner', body, { timeoutMs: 150_000 }),
      testScanner: () => post('/admin/file-safety/scanner/test', undefined, { timeoutMs: 150_000 }),
    },
  }
}
