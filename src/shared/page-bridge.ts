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
  /** A part of a file, ahead of the request of this id, whose body is the last part. */
  apiPart(id: string, bytes: Uint8Array): Promise<void>
  /** The next part of a file that this request was answered with; null when the host has dropped it. */
  apiRest(id: string): Promise<Uint8Array | null>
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
