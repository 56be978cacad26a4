import { useEffect, useLayoutEffect, useState, type ReactNode } from 'react'
import type { HostState } from '../../shared/bridge'
import { adoptRuntimeConfig, getRuntimeConfig, speakFor } from '../api'
import { useDatePreferenceSync } from '../company'
import { parlo } from '../desktop/bridge'
import { useI18n } from '../i18n'
import { claimKept } from '../kept/owner'
import { FullPageSpinner, PartBoundary, TableViewProvider, type ToastList, ToastProvider } from '../kit'
import { ignoreFailure } from '../log'
import { SessionProvider, useSession } from '../session'
import { useTheme } from '../theme'
import { DesktopRouter } from './desktop-router'
import { DesktopRoutes } from './desktop-routes'
import { loadStartScreen } from './screens'

/** The app for one signed-in user at one company. */
export function DesktopRoot({ state, toasts }: { state: HostState; toasts: ToastList }) {
  const { t } = useI18n()
  // No request comes before this: the screens below wait for the company's settings.
  useEffect(() => speakFor(state.session), [state.session])
  const configured = useCompanyConfig()
  if (!configured) return <FullPageSpinner label={t('states.loading')} />
  return (
    <DesktopRouter>
      <SessionProvider>
        <KeptOwnerSync host={state.account?.host} />
        <PartBoundary>
          <CompanyConfigSync />
          <AccountLocaleSync />
          <AccountThemeSync />
        </PartBoundary>
        <ToastProvider list={toasts} dismissLabel={t('common.close')} regionLabel={t('common.actions')}>
          <TableViewScope>
            <DesktopRoutes state={state} />
          </TableViewScope>
        </ToastProvider>
      </SessionProvider>
    </DesktopRouter>
  )
}

/** Adopts the company's runtime config. A response that arrives after `left` is aborted is ignored. */
const takeCompanyConfig = (left: AbortSignal): Promise<unknown> =>
  parlo
    .runtimeConfig()
    .then(config => left.aborted || adoptRuntimeConfig(config), ignoreFailure('reading the call settings'))

/** True once loading the company's runtime config has succeeded or failed. */
function useCompanyConfig(): boolean {
  const [settled, setSettled] = useState(false)
  useEffect(() => {
    const leaving = new AbortController()
    void Promise.allSettled([takeCompanyConfig(leaving.signal), loadStartScreen()]).then(
      () => leaving.signal.aborted || setSettled(true),
    )
    return () => leaving.abort()
  }, [])
  return settled
}

/** Fetches the runtime config again once the session loads, in case the PC started before its network. */
function CompanyConfigSync() {
  const { status } = useSession()
  useEffect(() => {
    if (status !== 'authenticated' || getRuntimeConfig().callIceServers) return
    const leaving = new AbortController()
    void takeCompanyConfig(leaving.signal)
    return () => leaving.abort()
  }, [status])
  return null
}

/** Applies the account's language, once per sign-in, and its date preferences. */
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

/** A layout effect, so that another account's drafts are gone before the first paint. */
function KeptOwnerSync({ host }: { host: string | undefined }) {
  const { user, tenant } = useSession()
  const account = user && `${host}|${tenant?.id}|${user.id}`
  useLayoutEffect(() => {
    if (account) claimKept(account)
  }, [account])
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

/** Scopes the tables' stored list or grid choice to the user and company. */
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
