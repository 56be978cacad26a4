import { describe, expect, test } from 'vitest'
import { hasPermission, permissionMatches } from './permissions'
import { SYSTEM_ROLES } from './roles'

describe('one grant against one permission', () => {
  test.each([
    ['hotel.rooms.read', 'hotel.rooms.read', true],
    ['hotel.rooms.read', 'hotel.Rooms.read', false],
    ['*.*.*', 'hotel.rooms.read', true],
    ['*.*.read', 'hotel.rooms.update', false],
    ['*.*.*', 'hotel.rooms', false],
    ['*', '*', false],
    ['a.b.c.d', 'a.b.c.d', false],
    // the platform's own namespace has to be spelt
    ['*.*.*', 'platform.users.read', false],
    ['*!hr.*.read', 'platform.users.read', false],
    ['platform.*.*', 'platform.users.read', true],
    // grant-only permissions need the very same text
    ['*.*.*', 'hr.payroll.salaries', false],
    ['hr.*.*', 'hr.payroll.salaries', false],
    ['hr.payroll.salaries', 'hr.payroll.salaries', true],
    ['*!hr.*.read', 'booking.calendars.read', false],
    ['platform.*.*', 'platform.billing.refund', false],
    ['platform.billing.refund', 'platform.billing.refund', true],
    // every app but some
    ['*!hr.*.read', 'crm.parties.read', true],
    ['*!hr.*.read', 'hr.self.read', false],
    ['*!hr,hotel.*.update', 'hotel.rooms.update', false],
    ['*!,hr,,hotel,.*.update', 'crm.parties.update', true],
    ['*!,hr,,hotel,.*.update', 'hotel.rooms.update', false],
    ['*!.*.read', 'crm.parties.read', false],
    ['*!,.*.read', 'crm.parties.read', false],
    ['*.*!hr.read', 'crm.parties.read', false],
    // a pattern is covered only as a whole
    ['*.*.read', '*.*.read', true],
    ['crm.*.read', '*.*.read', false],
    ['*!hr.*.read', '*.*.read', false],
    ['*.*.read', '*!hr.*.read', true],
    ['*!hr.*.read', '*!hr,accounting.*.read', true],
    ['*!hr,accounting.*.read', '*!hr.*.read', false],
  ])('%s → %s: %s', (grant, required, expected) => {
    expect(permissionMatches(grant, required)).toBe(expected)
  })
})

test('any grant of a person suffices, and what is no text confers nothing', () => {
  const grants = [null, 7, {}, '*!hr.*.read', 'hr.self.read']
  expect(hasPermission(grants, 'hr.self.read')).toBe(true)
  expect(hasPermission(grants, 'hr.employees.read')).toBe(false)
  expect(hasPermission([], '*.*.*')).toBe(false)
})

test.each([
  ['hotel.rooms.read', 'owner admin manager staff viewer finance_viewer'],
  ['hotel.rooms.update', 'owner admin manager'],
  ['hotel.rooms.delete', 'owner admin manager'],
  ['hotel.guests.update', 'owner admin manager staff'],
  ['crm.parties.delete', 'owner admin'],
  ['accounting.ledger.read', 'owner admin manager staff finance_viewer'],
  ['travel.money.read', 'owner admin manager staff finance_viewer'],
  ['accounting.settings.update', 'owner admin'],
  ['hr.employees.read', 'owner admin'],
  ['hr.self.read', 'owner admin manager staff viewer finance_viewer'],
  ['platform.users.read', 'owner admin manager'],
  ['meetings.externalchat.approve', 'owner admin'],
  ['platform.billing.refund', ''],
])('%s comes with the roles %s', (permission, roles) => {
  const holders = Object.entries(SYSTEM_ROLES).filter(([, role]) => hasPermission(role.permissions, permission))
  expect(holders.map(([key]) => key).join(' ')).toBe(roles)
})
