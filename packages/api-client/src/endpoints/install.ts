/*
 * Reads the installation status, tests a database and runs the installation, in each case as an
 * anonymous request; the test may take 15 seconds and the run three minutes.
 */
import type { Transport } from '../request'
import { verbs } from './verbs'

export function installEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    status: () => get('/install/status', undefined, { anonymous: true }),
    testDatabase: (body: object) => post('/install/test-database', body, { anonymous: true, timeoutMs: 15_000 }),
    run: (body: object) => post('/install/run', body, { anonymous: true, timeoutMs: 180_000 }),
  }
}
