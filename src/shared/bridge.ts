/** The IPC contract of page and host: the channel table and the message types. */

export const CHANNEL = {
  getState: 'parlo:get-state',
  state: 'parlo:state',
  signIn: 'parlo:sign-in',
  sendMfaCode: 'parlo:send-mfa-code',
  verifyMfa: 'parlo:verify-mfa',
  cancelSignIn: 'parlo:cancel-sign-in',
  chooseCompany: 'parlo:choose-company',
  signOut: 'parlo:sign-out',
  api: 'parlo:api',
  apiPart: 'parlo:api-part',
  apiRest: 'parlo:api-rest',
  apiAbort: 'parlo:api-abort',
  unread: 'parlo:unread',
  switchCompany: 'parlo:switch-company',
  setStartWithWindows: 'parlo:set-start-with-windows',
  installUpdate: 'parlo:install-update',
  runtimeConfig: 'parlo:runtime-config',
  locale: 'parlo:locale',
  showWindow: 'parlo:show-window',
  navigate: 'parlo:navigate',
  wrappedUp: 'parlo:wrapped-up',
} as const

/** Calls of the page that the host answers. */
export const INVOKE_CHANNELS = [
  CHANNEL.getState,
  CHANNEL.signIn,
  CHANNEL.sendMfaCode,
  CHANNEL.verifyMfa,
  CHANNEL.cancelSignIn,
  CHANNEL.chooseCompany,
  CHANNEL.signOut,
  CHANNEL.api,
  CHANNEL.apiPart,
  CHANNEL.apiRest,
  CHANNEL.switchCompany,
  CHANNEL.setStartWithWindows,
  CHANNEL.installUpdate,
  CHANNEL.runtimeConfig,
] as const

/** One-way messages of the page. */
export const SEND_CHANNELS = [
  CHANNEL.apiAbort,
  CHANNEL.unread,
  CHANNEL.locale,
  CHANNEL.showWindow,
  CHANNEL.wrappedUp,
] as const

export type InvokeChannel = (typeof INVOKE_CHANNELS)[number]
export type SendChannel = (typeof SEND_CHANNELS)[number]

export const MFA_METHODS = ['totp', 'email', 'sms', 'recovery'] as const
export type MfaMethod = (typeof MFA_METHODS)[number]

export const LOCALES = ['en', 'ar', 'fr', 'es', 'de', 'tr', 'ru'] as const
export type LocaleCode = (typeof LOCALES)[number]

/** The routes that the host may open in the page: the upcoming meetings and the page of one of them. */
export function isParloRoute(route: unknown): route is string {
  return typeof route === 'string' && /^\/app\/meetings\/upcoming(\/[A-Za-z0-9-]{1,64})?$/.test(route)
}

/** Whether an address leads to another of the platform's apps, whose screens only the browser has. */
export const isOfOtherApp = (address: string): boolean => /^\/app\/(?!meetings(?:[/?#]|$))[^/?#]/i.test(address)

/** An outcome across the bridge; `key` is a message key that the page shows translated. */
export type Result<T = undefined> = { ok: true; value?: T } | { ok: false; key: string }

export type Phase = 'signIn' | 'mfa' | 'choose' | 'ready'

export interface CompanyChoice {
  tenantId: string
  name: string
  canEnter: boolean
  current: boolean
}

/**
 * How long the host waits for a page that is wrapping up. With the wait for a renewal, that is still below the ten
 * seconds after which the installer ends a quitting program.
 */
export const WRAP_UP_WAIT_MS = 5000

/** All that the page knows of the host. It holds no token, user id or device id. */
export interface HostState {
  version: string
  packaged: boolean
  phase: Phase
  companies: CompanyChoice[]
  /** The companies on offer come from "Switch company", not from a sign-in. */
  switching: boolean
  /** Rises with each press of "Switch company", whose list comes only later. */
  switchesAsked: number
  mfaMethods: MfaMethod[]
  suggestAddress: boolean
  lastAddress: string
  startWithWindows: boolean
  updateVersion: string | null
  account: { host: string; companyName: string; userName: string } | null
  /** Numbers the sign-ins of this run. A request names the one that it belongs to. */
  session: number
  /** The session is about to be left: the page finishes what it can and answers `wrappedUp`. */
  wrappingUp: boolean
  /** Why the last session ended. */
  endedKey: string | null
  devServer: string | null
}

/** A STUN or TURN server for calls. */
export interface IceServer {
  urls: string[]
  username?: string
  credential?: string
}

/** The company's settings for calls, as far as the host accepted them. */
export interface PageConfig {
  callIceServers?: IceServer[]
  baseDomain?: string
  authHost?: string
  helpHost?: string
}
