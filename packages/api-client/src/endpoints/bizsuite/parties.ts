/*
 * Gives read access to the people, companies and deals of bizsuite, all through GET. The list
 * calls accept an optional request object and turn it into a query with toQuery. The picture
 * functions are made once per base path while the object is built.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function bizsuitePartiesEndpoints(transport: Transport) {
  const { get } = verbs(transport)
  const { picture } = shapes(transport)
  return {
    contacts: {
      list: (request: object = {}) => get('/bizsuite/contacts', toQuery(request)),
      picture: picture('/bizsuite/contacts'),
    },
    companies: {
      list: (request: object = {}) => get('/bizsuite/companies', toQuery(request)),
      picture: picture('/bizsuite/companies'),
    },
    deals: {
      list: (request: object = {}) => get('/bizsuite/deals', toQuery(request)),
      // Pipelines have a path of their own, outside /deals; board then takes the id of one
      // pipeline.
      pipelines: () => get('/bizsuite/pipelines'),
      board: (pipelineId: Id) => get(path`/bizsuite/deals/board/${pipelineId}`),
    },
    customers: {
      list: (request: object = {}) => get('/bizsuite/customers', toQuery(request)),
      picture: picture('/bizsuite/customers'),
    },
    vendors: {
      list: (request: object = {}) => get('/bizsuite/vendors', toQuery(request)),
      picture: picture('/bizsuite/vendors'),
    },
  }
}
