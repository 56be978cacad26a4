import type { Query } from './request'

/** A list request as query members: its filters are lifted out of their record and win over members of the same name. */
export function toQuery(request: object): Query {
  const { filters, ...own } = request as { filters?: object }
  return { ...own, ...filters } as Query
}
