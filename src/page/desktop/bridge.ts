import type { DesktopGlobal, ParloBridge } from '../../shared/page-bridge'

declare global {
  interface Window {
    veltoParlo: ParloBridge
    veltoDesktop?: DesktopGlobal
  }
}

/** The page's only channel to the host, exposed by the bridge script before any page script runs. */
export const parlo = window.veltoParlo
