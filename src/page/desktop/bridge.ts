import type { DesktopGlobal, ParloBridge } from '../../shared/page-bridge'

declare global {
  interface Window {
    veltoParlo: ParloBridge
    veltoDesktop?: DesktopGlobal
  }
}

/** The page's only way out: the host's bridge script put it here before any page script ran. */
export const parlo = window.veltoParlo
