import type { HostState, MfaMethod, PageConfig, Result } from './bridge'
import type { WireRequest, WireResponse } from './wire'

/** `window.veltoParlo`: the page's only API to the host. */
export interface ParloBridge {
  getState(): Promise<HostState>
  onState(listener: (state: HostState) => void): () => void
  signIn(login: string, password: string, address?: string | null): Promise<Result>
  sendMfaCode(method: MfaMethod): Promise<Result<string>>
  verifyMfa(method: MfaMethod, code: string): Promise<Result>
  cancelSignIn(): Promise<Result>
  chooseCompany(tenantId: string): Promise<Result>
  signOut(): Promise<Result>
  /** Refused unless `session` is the current one: what was meant for one company must not reach the next. */
  api(request: WireRequest, session: number): Promise<WireResponse>
  apiAbort(id: string): void
  switchCompany(): Promise<Result>
  setStartWithWindows(on: boolean): Promise<Result>
  installUpdate(): Promise<Result>
  runtimeConfig(): Promise<PageConfig>
  setLocale(code: string): void
  showWindow(): void
  wrappedUp(): void
  onNavigate(listener: (route: string) => void): () => void
}

/** The window's `veltoDesktop`: tells shared page code that it runs in a desktop app. */
export interface DesktopGlobal {
  readonly appMode: 'meetings'
  setUnread(count: number, flash: boolean): void
}
