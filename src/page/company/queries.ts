import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../api'
import { storeCountryPack } from './tax-rates'

export const peopleQuery = () =>
  queryOptions({
    queryKey: ['directory', 'people'],
    queryFn: async () => {
      const { items } = await getClient().tenants.people({ pageSize: 200 })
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
    staleTime: Infinity,
    gcTime: Infinity,
    retry: false,
    retryOnMount: false,
  })
