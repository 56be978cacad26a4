/*
 * Reads currency rates from two separate routes, one for accounting and one for the tax office.
 */
import type { Transport } from '../request'
import { verbs } from './verbs'

export function deskRatesEndpoints(transport: Transport) {
  const { get } = verbs(transport)
  return {
    accounting: () => get('/accounting/currency-rates'),
    taxoffice: () => get('/taxoffice/currency-rates'),
  }
}
