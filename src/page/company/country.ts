import { useQuery } from '@tanstack/react-query'
import type { SessionPayload } from '@velto/api-client'
import { configuredPack, countryPackFor, type CountryPack } from '@velto/core'
import { resolveDateDisplay } from '@velto/i18n'
import { useEffect, useMemo } from 'react'
import { useI18n, type DatePreferences } from '../i18n'
import { useSession } from '../session'
import { taxRatesQuery } from './queries'
import { overlayTaxRates } from './tax-rates'

type Tenant = SessionPayload['tenant'] | null

const tenantCountryCode = (tenant: Tenant): string | undefined =>
  tenant?.countryCode || tenant?.address?.country || undefined

/** The conventions of the company's country, with the company's own tax rates. */
export function useCountryPack(): CountryPack {
  const { tenant } = useSession()
  const pack = countryPackFor(tenantCountryCode(tenant))
  const { data: stored } = useQuery(taxRatesQuery(tenant?.id))
  return useMemo(() => overlayTaxRates(pack, stored), [pack, stored])
}

/** How dates are written for a person: their own choice, then the company's, then the country's. */
export function datePreferencesOf({ user, tenant, supportSession }: Partial<SessionPayload>): DatePreferences {
  // A support session uses the company's date settings, not those of the user it acts for.
  const person = supportSession ? undefined : user
  const country = configuredPack(tenantCountryCode(tenant ?? null))?.calendar ?? null
  return {
    ...resolveDateDisplay({ personal: person ?? {}, company: tenant ?? {}, country }),
    ...(person?.timeZone && { timeZone: person.timeZone }),
    weekStartsOn: country?.weekStartsOn,
  }
}

export function useDatePreferenceSync(): void {
  const { status, user, tenant, supportSession } = useSession()
  const { setDatePreferences } = useI18n()
  useEffect(() => {
    if (status === 'anonymous') setDatePreferences({ format: null, calendar: 'gregory' })
    else if (user && tenant) setDatePreferences(datePreferencesOf({ user, tenant, supportSession }))
  }, [status, user, tenant, supportSession, setDatePreferences])
}
