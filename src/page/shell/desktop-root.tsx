import { useEffect, useState, type ReactNode } from 'react'
import { MemoryRouter } from 'react-router'
import type { HostState } from '../../shared/bridge'
import { adoptRuntimeConfig } from '../api'
import { parlo } from '../bridge'
import { useDatePreferenceSync } from '../company'
import { useI18n } from '../i18n'
import { TableViewProvider, ToastProvider } from '../kit'
import { SessionProvider, useSession } from '../session'
import { useTheme } from '../theme'
import { DesktopRoutes } from './desktop-routes'
import { FullPageSpinner } from './full-page-spinner'
import { START_ROUTE } from './paths'
import { loadStartScreen } from './screens'

/** Everything that one signed-in person at one company sees. Its address lives in memory: the page's own never changes. */
export function DesktopRoot({ state }: { state: HostState }) {
  const { t } = useI18n()
  const configured = useCompanyConfig()
  if (!configured) return <FullPageSpinner label={t('states.loading')} />
  return (
    <MemoryRouter initialEntries={[START_ROUTE]}>
      <SessionProvider>
        <AccountLocaleSync />
        <AccountThemeSync />
        <ToastProvider dismissLabel={t('common.close')} regionLabel={t('common.actions')}>
          <TableViewScope>
            <DesktopRoutes state={state} />
          </TableViewScope>
        </ToastProvider>
      </SessionProvider>
    </MemoryRouter>
  )
}

/** Takes the company's settings for calls over; tells when that is done, well or not. */
function useCompanyConfig(): boolean {
  const [settled, setSettled] = useState(false)
  useEffect(() => {
    let mounted = true
    const config = parlo.runtimeConfig().then(adoptRuntimeConfig)
    void Promise.allSettled([config, loadStartScreen()]).then(() => mounted && setSettled(true))
    return () => {
      mounted = false
    }
  }, [])
  return settled
}

/** The page takes over the language of the person's account, once for each sign-in, and writes dates their way. */
function AccountLocaleSync() {
  useDatePreferenceSync()
  const { status, user, supportSession } = useSession()
  const { adoptAccountLocale } = useI18n()
  const userId = user?.id ?? null
  const locale = user?.locale
  useEffect(() => {
    if (status === 'anonymous') adoptAccountLocale(null)
    else if (status === 'authenticated' && !supportSession) adoptAccountLocale(userId, locale)
  }, [status, supportSession, userId, locale, adoptAccountLocale])
  return null
}

function AccountThemeSync() {
  const { status, user, supportSession } = useSession()
  const { adoptAccountTheme } = useTheme()
  useEffect(() => {
    if (status === 'anonymous') adoptAccountTheme(null)
    else if (status === 'authenticated' && !supportSession) adoptAccountTheme(user?.id ?? null, user)
  }, [status, supportSession, user, adoptAccountTheme])
  return null
}

/** Whose list or grid choice the tables remember. */
function TableViewScope({ children }: { children: ReactNode }) {
  const { t } = useI18n()
  const { user, tenant } = useSession()
  const labels = {
    group: t('common.tableView.group'),
    list: t('common.tableView.list'),
    grid: t('common.tableView.grid'),
    sortBy: t('common.tableView.sortBy'),
    moreActions: t('common.moreActions'),
  }
  return (
    <TableViewProvider scope={user ? `${tenant?.id ?? 'platform'}:${user.id}` : ''} labels={labels}>
      {children}
    </TableViewProvider>
  )
}
