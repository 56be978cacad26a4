/*
 * Checks lookup by id and the filter that decides which intents a person is offered. The cases
 * start from OWNER, whose access is wide, and replace one or two parts of it, so that a refusal
 * points to the part that was replaced.
 */
import { ALL_APPS } from '@velto/core'
import { describe, expect, it } from 'vitest'
import { availableIntents, findIntent, type IntentAccess } from '..'
import type { Intent } from '../model/intent'

const OWNER: IntentAccess = {
  permissions: ['*.*.*', 'platform.*.*'],
  enabledApps: ALL_APPS,
  connections: ['whatsapp'],
  config: { allowWrites: true, allowSensitive: true },
}

/**
 * Spread after OWNER, this replaces the whole permission list instead of adding to it, so
 * holding() stands for a person with no permissions.
 */
const holding = (...permissions: string[]) => ({ permissions })
/**
 * The two flags are independent: only('sensitive') turns writes off, which is why pos.sales.create
 * is then refused.
 */
const only = (risk: 'write' | 'sensitive') => ({
  config: { allowWrites: risk === 'write', allowSensitive: risk === 'sensitive' },
})

/**
 * Throws on an unknown id, so a misspelt id in a table fails by name instead of handing undefined
 * to the filter.
 */
function intent(id: string): Intent {
  const found = findIntent(id)
  if (!found) throw new Error(`No intent "${id}"`)
  return found
}

describe('findIntent', () => {
  it.each([
    ['booking.appointments.create', 'booking', 'sensitive'],
    ['meetings.meetings.create', 'meetings', 'write'],
    ['bizsuite.quotations.create', 'bizsuite', 'sensitive'],
    ['travel.quotes.create', 'travel', 'write'],
    ['bizsuite.sales.create', 'bizsuite', 'sensitive'],
    ['accounting.invoices.create', 'accounting', 'sensitive'],
    ['hotel.reservations.create', 'hotel', 'sensitive'],
  ])('finds %s, which a note card hands over', (id, app, risk) => {
    expect(findIntent(id)).toMatchObject({ id, app, risk, kind: 'action', permission: id })
  })

  // 'constructor' and '__proto__' would reach inherited members if the lookup used a plain object;
  // a Map has no such entries.
  it.each(['accounting.invoices', 'constructor', '__proto__', ''])('finds nothing under "%s"', id => {
    expect(findIntent(id)).toBeUndefined()
  })
})

describe('availableIntents', () => {
  // meetings.notes.share passes with no app enabled, so its app must be 'platform' despite its id.
  // An explicit connections: undefined overrides OWNER's list and falls back to the empty default.
  it.each<[string, Partial<IntentAccess>, boolean]>([
    ['hotel.arrivals.list', { enabledApps: ['pos'] }, false],
    ['meetings.notes.share', { enabledApps: [], ...holding('ai.notes.update') }, true],
    ['hotel.arrivals.list', holding('hotel.reservations.update'), false],
    ['hotel.arrivals.list', holding('hotel.*.read'), true],
    ['platform.storage.mine', holding(), true],
    ['platform.apps.explain', holding('*.*.read'), true],
    ['platform.apps.explain', holding('hotel.*.*', '*!hr.*.read'), false],
    ['platform.across.sales', holding('pos.reports.read'), true],
    ['platform.across.owed', holding('pos.reports.read'), false],
    ['hotel.stock.recordUse', holding('hotel.*.*'), false],
    ['hotel.stock.recordUse', holding('hotel.*.*', 'materials.items.read'), true],
    ['platform.whatsapp.waiting', {}, true],
    ['platform.whatsapp.waiting', { connections: undefined }, false],
    ['platform.whatsapp.waiting', { connections: ['sms'] }, false],
    ['pos.sales.create', only('write'), true],
    ['pos.sales.create', only('sensitive'), false],
    ['pos.returns.create', only('write'), false],
    ['pos.returns.create', only('sensitive'), true],
    ['pos.sales.list', { config: { allowWrites: false, allowSensitive: false } }, true],
  ])('%s with %j: %s', (id, access, offered) => {
    expect(availableIntents([intent(id)], { ...OWNER, ...access })).toHaveLength(offered ? 1 : 0)
  })

  it('lets an own-seat intent skip the permission and nothing else', () => {
    const own = intent('platform.storage.mine')
    // With writes allowed and platform.*.* held, the first copy can fail only because an own-seat
    // intent must be of risk 'read'. The second fails because hr.self.read is not held.
    const others: Intent[] = [
      { ...own, risk: 'write' },
      { ...own, alsoRequires: ['hr.self.read'] },
    ]
    expect(availableIntents(others, { ...OWNER, ...holding('platform.*.*') })).toEqual([])
  })

  it('keeps the given order', () => {
    const given = ['travel.quotes.create', 'bizsuite.quotations.create', 'hotel.navigate'].map(intent)
    // bizsuite is not enabled, so the middle intent drops out and the outer two keep their places.
    expect(availableIntents(given, { ...OWNER, enabledApps: ['hotel', 'travel'] })).toEqual([given[0], given[2]])
  })
})
