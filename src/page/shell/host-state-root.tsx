import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import type { HostState } from '../../shared/bridge'
import { parlo } from '../desktop/bridge'
import { useI18n } from '../i18n'
import { SignInScreens } from '../sign-in'
import { DesktopRoot } from './desktop-root'
import { DevServerBanner } from './dev-server-banner'
import { FullPageSpinner } from '../kit/layout/full-page-spinner'

/** The host decides who is signed in; this root shows what follows from it. */
export function HostStateRoot() {
  const { t, locale } = useI18n()
  const queryClient = useQueryClient()
  const state = useHostState()
  const ready = state?.phase === 'ready'
  const account = ready ? state.account : null

  useEffect(() => parlo.setLocale(locale), [locale])

  useEffect(() => {
    if (!ready) queryClient.clear()
  }, [ready, queryClient])

  if (!state) return <FullPageSpinner label={t('states.loading')} />
  return (
    <>
      {account ? (
        <DesktopRoot key={`${account.host}|${account.userName}`} state={state} />
      ) : (
        <SignInScreens state={state} />
      )}
      {state.devServer && <DevServerBanner origin={state.devServer} />}
    </>
  )
}

function useHostState(): HostState | null {
  const [state, setState] = useState<HostState | null>(null)
  useEffect(() => {
    let mounted = true
    const take = (next: HostState) => mounted && setState(next)
    const stop = parlo.onState(take)
    // If this call fails, the next push brings the state.
    parlo.getState().then(take, () => undefined)
    return () => {
      mounted = false
      stop()
    }
  }, [])
  return state
}
