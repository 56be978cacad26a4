import type { Query } from '../request'
import type { Id } from './path'

export interface Paging {
  page?: number
  pageSize?: number
}

/** A list request of which the method reads some members itself; the others go through `toQuery`. */
export type ListRequest<Known> = Known & Record<string, unknown>

/** The default request for lists that fill a picker. */
export const LONG_PAGE = { pageSize: 100 } as const

/** Several values under one query key; an empty list sends no key. */
export const joined = (values?: readonly Id[]) => values?.join(',') || undefined

export const membersWhere = (query: Query, keep: (value: Query[string]) => boolean): Query =>
  Object.fromEntries(Object.entries(query).filter(([, value]) => keep(value)))
