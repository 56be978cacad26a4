import type { SessionPayload } from '@velto/api-client'
import { configuredPack, countryPackFor, type CountryPack } from '@velto/core'
import { resolveDateDisplay } from '@velto/i18n'
import { useEffect } from 'react'
import { useI18n, type DatePreferences } from '../i18n'
import { useSession } from '../session'

type Tenant = SessionPayload['tenant'] | null

const tenantCountryCode = (tenant: Tenant): string | undefined =>
  tenant?.countryCode || tenant?.address?.country || undefined

/** The conventions of the company's country. */
export const useCountryPack = (): CountryPack => countryPackFor(tenantCountryCode(useSession().tenant))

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
