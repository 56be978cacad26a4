import { useContext, useMemo, type ReactNode } from 'react'
import { MemoryRouter, UNSAFE_NavigationContext as NavigationContext, type Navigator } from 'react-router'
import { isOfOtherApp } from '../../shared/bridge'
import { START_ROUTE } from '../routes/screens'

/** Routing is in memory: the page's URL never changes. */
export function DesktopRouter({ children }: { children: ReactNode }) {
  return (
    // The page follows a press at once. In a transition it could come after the next keys, which then seemed older.
    <MemoryRouter initialEntries={[START_ROUTE]} useTransitions={false}>
      <OtherAppsInBrowser>{children}</OtherAppsInBrowser>
    </MemoryRouter>
  )
}

/**
 * Links, pop-ups and notifications all lead through here. Those of another app take nobody from their screen. Nothing
 * public in the router turns an address away, and a new release may change what this relies on.
 */
function OtherAppsInBrowser({ children }: { children: ReactNode }) {
  const router = useContext(NavigationContext)
  const outward = useMemo(() => {
    const { navigator } = router
    // Only redirects and filters call `replace`, and those stay within this app.
    const push: Navigator['push'] = (to, ...rest) => {
      const address = navigator.createHref(to)
      // The host makes it the company's own address.
      if (isOfOtherApp(address)) window.open(address)
      else navigator.push(to, ...rest)
    }
    return { ...router, navigator: { ...navigator, push } }
  }, [router])
  return <NavigationContext value={outward}>{children}</NavigationContext>
}
