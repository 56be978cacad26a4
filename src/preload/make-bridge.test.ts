import { EventEmitter } from 'node:events'
import { expect, test } from 'vitest'
import { CHANNEL, type MfaMethod } from '../shared/bridge'
import { makeBridge, makeDesktopGlobal } from './make-bridge'

function setUp() {
  const sent: unknown[][] = []
  const pushes = new EventEmitter()
  const messages = {
    invoke: async (...message: unknown[]) => void sent.push(message),
    send: (...message: unknown[]) => void sent.push(message),
    on: pushes.on.bind(pushes),
    removeListener: pushes.removeListener.bind(pushes),
  } as unknown as Parameters<typeof makeBridge>[0]
  return { sent, pushes, bridge: makeBridge(messages), desktop: makeDesktopGlobal(messages) }
}

test('arguments travel as the types of their channel', async () => {
  const { sent, bridge, desktop } = setUp()
  await bridge.signIn('ana', 'secret')
  await bridge.sendMfaCode('totp')
  await bridge.verifyMfa('push' as MfaMethod, '123')
  await bridge.setStartWithWindows('true' as unknown as boolean)
  desktop.setUnread('3' as unknown as number, 1 as unknown as boolean)
  expect(sent).toEqual([
    [CHANNEL.signIn, 'ana', 'secret', ''],
    [CHANNEL.sendMfaCode, 'email'],
    [CHANNEL.verifyMfa, 'totp', '123'],
    [CHANNEL.setStartWithWindows, false],
    [CHANNEL.unread, 3, false],
  ])
})

test('the page hears of its own two routes only', () => {
  const { pushes, bridge } = setUp()
  const heard: string[] = []
  bridge.onNavigate(route => heard.push(route))
  const upcoming = '/app/meetings/upcoming'
  for (const route of [upcoming, `${upcoming}/a-1`, `${upcoming}/a/b`, `${upcoming}/`, '/app/meetings/chat', 5]) {
    pushes.emit(CHANNEL.navigate, {}, route)
  }
  expect(heard).toEqual([upcoming, `${upcoming}/a-1`])
})

test('a listener that left hears no more, the others do', () => {
  const { pushes, bridge } = setUp()
  const heard: unknown[] = []
  const leave = bridge.onState(state => heard.push(['first', state]))
  bridge.onState(state => heard.push(['second', state]))
  leave()
  pushes.emit(CHANNEL.state, {}, 'state')
  expect(heard).toEqual([['second', 'state']])
})
