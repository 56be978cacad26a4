import { checkUnread } from '@velto/desktop-shared/badge'
import { ignoreFailure } from '@velto/desktop-shared/ignore-failure'
import { ipcMain, type IpcMainEvent, type IpcMainInvokeEvent } from 'electron'
import {
  CHANNEL,
  type HostState,
  INVOKE_CHANNELS,
  type InvokeChannel,
  type LocaleCode,
  LOCALES,
  type PageConfig,
  type Result,
  type SendChannel,
} from '../shared/bridge'
import type { WireResponse } from '../shared/wire'
import { fail, OK } from './base/result'
import { logSignIn } from './base/sign-in-log'
import { answerPage } from './gateway/forward'
import { laneFor } from './gateway/lanes'
import { cancelSignIn, endSession } from './session/session'
import { pageConfigFor } from './session/transport'
import { listCompaniesForSwitch } from './sign-in/company-switch'
import { chooseCompany, sendCode, signIn, verifyCode } from './sign-in/flow'
import { host, inFlight, liveWindow, signedIn, storage } from './state/host'
import { buildState } from './state/page-state'
import { setStartWithWindows } from './tray/login-item'
import { refreshTray } from './tray/tray'
import { installUpdate } from './updates/updater'
import { isTrustedSender } from './window/policy'
import { setUnread } from './window/unread'
import { showWindow } from './window/window'

interface Answers extends Record<SendChannel, void> {
  [CHANNEL.getState]: HostState
  [CHANNEL.api]: WireResponse
  [CHANNEL.apiPart]: void
  [CHANNEL.apiRest]: Uint8Array | null
  [CHANNEL.runtimeConfig]: PageConfig
  [CHANNEL.sendMfaCode]: Result<string>
}
type AnswerTo<Channel> = Channel extends keyof Answers ? Answers[Channel] : Result

/** What the page sent is `unknown`, so that no handler can use it unchecked. */
type Handler<Answer> = (args: readonly unknown[], senderId: number) => Answer | Promise<Answer>

/** Validates a handler's single argument; an invalid one is answered with `refusal`. */
const checked =
  <Value, Answer>(
    check: (sent: unknown) => Value | null,
    refusal: Answer,
    handler: (value: Value) => Promise<Answer>,
  ): Handler<Answer> =>
  ([sent]) => {
    const value = check(sent)
    return value === null ? refusal : handler(value)
  }

const checkSwitch = (sent: unknown): boolean | null => (typeof sent === 'boolean' ? sent : null)
const checkLocale = (sent: unknown): LocaleCode | null => LOCALES.find(locale => locale === sent) ?? null

/** One handler for each IPC channel of the page. */
const ROWS: { [C in InvokeChannel | SendChannel]: Handler<AnswerTo<C>> } = {
  [CHANNEL.getState]: buildState,
  [CHANNEL.api]: ([request, session], senderId) => {
    const transport = signedIn() && session === host.session ? host.companyTransport : null
    return answerPage(inFlight, senderId, request, transport && laneFor(transport))
  },
  [CHANNEL.apiPart]: ([id, bytes], senderId) => inFlight.addPart(senderId, id, bytes),
  [CHANNEL.apiRest]: ([id], senderId) => inFlight.nextPart(senderId, id),
  [CHANNEL.apiAbort]: ([id], senderId) => inFlight.abort(senderId, id),
  [CHANNEL.runtimeConfig]: () => {
    const { account } = storage.settings.value
    return account && host.companyTransport ? pageConfigFor(account.host) : {}
  },
  [CHANNEL.setStartWithWindows]: checked(checkSwitch, fail('errors.unexpected'), async on => {
    await setStartWithWindows(on)
    return OK
  }),
  [CHANNEL.locale]: checked(checkLocale, undefined, async locale => {
    if (locale === storage.settings.value.locale) return
    await storage.settings.update(settings => ({ ...settings, locale }))
    refreshTray()
  }),
  [CHANNEL.unread]: ([count, flash]) => {
    const report = checkUnread(count, flash)
    // A report in flight when the session ended would restore the previous user's count.
    if (report && signedIn()) setUnread(report.count, report.flash)
  },
  [CHANNEL.showWindow]: showWindow,
  [CHANNEL.wrappedUp]: () => host.endWrapUp?.(),
  [CHANNEL.installUpdate]: installUpdate,
  [CHANNEL.signIn]: ([login, password, address]) => signIn(login, password, address),
  [CHANNEL.sendMfaCode]: ([method]) => sendCode(method),
  [CHANNEL.verifyMfa]: ([method, code]) => verifyCode(method, code),
  [CHANNEL.chooseCompany]: ([tenantId]) => chooseCompany(tenantId),
  [CHANNEL.cancelSignIn]: cancelSignIn,
  [CHANNEL.switchCompany]: listCompaniesForSwitch,
  [CHANNEL.signOut]: async () => {
    await endSession(null)
    return OK
  },
}

function trusted({ sender, senderFrame }: IpcMainEvent | IpcMainInvokeEvent): boolean {
  return isTrustedSender(senderFrame?.url, sender.id, liveWindow()?.webContents.id ?? null)
}

const isCall = (channel: string): boolean => INVOKE_CHANNELS.some(call => call === channel)

export function registerIpc(): void {
  for (const [channel, handler] of Object.entries<Handler<unknown>>(ROWS)) {
    const run = async (args: unknown[], senderId: number): Promise<unknown> => {
      try {
        return await handler(args, senderId)
      } catch (error) {
        logSignIn(`ipc:${channel}`, null, error)
        throw error
      }
    }
    if (isCall(channel)) {
      ipcMain.handle(channel, (event, ...args) => {
        if (!trusted(event)) throw new Error('refused')
        return run(args, event.sender.id)
      })
    } else {
      ipcMain.on(channel, (event, ...args) => {
        if (trusted(event)) void run(args, event.sender.id).catch(ignoreFailure(`message ${channel}`))
      })
    }
  }
}
