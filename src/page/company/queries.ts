import { queryOptions } from '@tanstack/react-query'
import type { PersonEntry } from '@velto/api-client'
import { getClient } from '../api'
import { flag, id, itemsOf, record, text } from '../api/readers'
import { storeCountryPack } from './tax-rates'

const readPeople = itemsOf(record<PersonEntry>({ id, displayName: text, isPending: flag }))

export const peopleQuery = () =>
  queryOptions({
    queryKey: ['directory', 'people'],
    queryFn: async () => {
      const { items } = await getClient().tenants.people({ pageSize: 200 }).then(readPeople)
      return items.map(({ id, displayName, isPending }) => ({ id, name: displayName, isPending }))
    },
    staleTime: 300_000,
  })

/** Asked once for a company, whatever the outcome: the host refuses this route, and the country's own rates serve. */
export const taxRatesQuery = (tenantId: string | undefined) =>
  queryOptions({
    queryKey: ['company', 'tax-rates', tenantId],
    queryFn: async () => storeCountryPack(await getClient().tenants.countryPack()),
    enabled: tenantId !== undefined,
    staleTime: 'static',
    gcTime: Infinity,
    retry: false,
    retryOnMount: false,
  })
