import type { NoteCardKind } from '@velto/api-client'
import { describe, expect, it } from 'vitest'
import { askAssistant, AssistantHost } from './assistant-host'
import { type CardOfferContext, offerForCard } from './offer'

const OWNER: CardOfferContext = {
  mine: true,
  can: () => true,
  permissions: ['*.*.*'],
  installedApps: ['meetings'],
  assistantAvailable: false,
  assistantActions: true,
  onDesktop: false,
}

describe('what a card offers', () => {
  it.each<[string, Partial<CardOfferContext>, string]>([
    ['task', { mine: false }, 'notMine'],
    ['task', { installedApps: [] }, 'task'],
    ['other', {}, 'task'],
    ['contact', { can: () => false }, 'noPermission'],
    ['task', { onDesktop: true }, 'notHere'],
    ['contact', { onDesktop: true }, 'notHere'],
    ['follow_up', {}, 'noApp'],
    ['follow_up', { installedApps: ['follow'], onDesktop: true }, 'follow_up'],
    ['constructor', {}, 'noPermission'],
    ['appointment', { assistantAvailable: true }, 'noApp'],
    ['appointment', { installedApps: ['booking'] }, 'noAssistant'],
    ['quotation', { installedApps: ['travel'] }, 'noAssistant'],
    ['quotation', { installedApps: ['bizsuite'] }, 'noAssistant'],
    ['sales_order', { installedApps: ['bizsuite'] }, 'noAssistant'],
    ['invoice', { installedApps: ['accounting'] }, 'noAssistant'],
    ['reservation', { installedApps: ['hotel'] }, 'noAssistant'],
    ['meeting', { assistantAvailable: true }, 'assistant'],
    ['meeting', { assistantAvailable: true, assistantActions: false }, 'noPermission'],
    ['meeting', { assistantAvailable: true, permissions: [] }, 'noPermission'],
  ])('%s with %j: %s', (kind, context, expected) => {
    const offered = offerForCard({ kind: kind as NoteCardKind }, { ...OWNER, ...context })
    expect(Object.values(offered).at(-1)).toBe(expected)
  })
})

it('a blank ask reaches no assistant', () => {
  const from = { kind: 'note', id: 'c1' } as const
  askAssistant({ ask: '  ', from })
  expect(AssistantHost.open.get()).toBe(false)
  askAssistant({ ask: 'Book it', from })
  expect([AssistantHost.open.get(), AssistantHost.asks.get()]).toEqual([
    true,
    [{ ask: 'Book it', from, chatId: null, seq: 1 }],
  ])
})
