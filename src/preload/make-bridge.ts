import type { IpcRenderer } from 'electron'
import { CHANNEL, isParloRoute, MFA_METHODS } from '../shared/bridge'
import type { DesktopGlobal, ParloBridge } from '../shared/page-bridge'

type Messages = Pick<IpcRenderer, 'invoke' | 'send' | 'on' | 'removeListener'>

/** The page's API to the host. Coerces each argument to its channel's type; the host validates them again. */
export function makeBridge(messages: Messages): ParloBridge {
  const call = (channel: string, ...args: unknown[]) => messages.invoke(channel, ...args)
  const listen = <T>(channel: string, listener: (message: T) => void) => {
    const handler = (_event: unknown, message: T) => listener(message)
    messages.on(channel, handler)
    return () => {
      messages.removeListener(channel, handler)
    }
  }
  return {
    getState: () => call(CHANNEL.getState),
    onState: listener => listen(CHANNEL.state, listener),
    signIn: (login, password, address) => call(CHANNEL.signIn, String(login), String(password), String(address ?? '')),
    sendMfaCode: method => call(CHANNEL.sendMfaCode, method === 'sms' ? 'sms' : 'email'),
    verifyMfa: (method, code) => call(CHANNEL.verifyMfa, MFA_METHODS.includes(method) ? method : 'totp', String(code)),
    cancelSignIn: () => call(CHANNEL.cancelSignIn),
    chooseCompany: tenantId => call(CHANNEL.chooseCompany, String(tenantId)),
    signOut: () => call(CHANNEL.signOut),
    api: (request, session) => call(CHANNEL.api, request, Number(session)),
    apiPart: (id, bytes) => call(CHANNEL.apiPart, String(id), bytes),
    apiRest: id => call(CHANNEL.apiRest, String(id)),
    apiAbort: id => messages.send(CHANNEL.apiAbort, String(id)),
    switchCompany: () => call(CHANNEL.switchCompany),
    setStartWithWindows: on => call(CHANNEL.setStartWithWindows, on === true),
    installUpdate: () => call(CHANNEL.installUpdate),
    runtimeConfig: () => call(CHANNEL.runtimeConfig),
    setLocale: code => messages.send(CHANNEL.locale, String(code)),
    showWindow: () => messages.send(CHANNEL.showWindow),
    wrappedUp: () => messages.send(CHANNEL.wrappedUp),
    onNavigate: listener =>
      listen<unknown>(CHANNEL.navigate, route => {
        if (isParloRoute(route)) listener(route)
      }),
  }
}

export function makeDesktopGlobal(messages: Messages): DesktopGlobal {
  return Object.freeze({
    appMode: 'meetings',
    setUnread: (count: number, flash: boolean) => messages.send(CHANNEL.unread, Number(count), flash === true),
  })
}
