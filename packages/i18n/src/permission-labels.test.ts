import { expect, it } from 'vitest'
import { humanisePermissionCodes } from './permission-labels'
import { createTranslator } from './translator'

const texts = createTranslator({
  locale: 'en',
  catalog: {
    'company.permissions.label.meetings.rooms.read': 'Meeting rooms: view',
    'company.permissions.label.hotel.reservations.update': 'Reservations: change',
    'app.crm.name': 'CRM',
  },
})

it.each([
  ['You need meetings.rooms.read.', 'You need “Meeting rooms: view”.'],
  ['You need "meetings.rooms.read".', 'You need "Meeting rooms: view".'],
  ['You need « meetings.rooms.read ».', 'You need « Meeting rooms: view ».'],
  ['meetings.rooms.update', '“Meeting rooms: change”'],
  ['meetings.rooms.void', '“Meeting rooms”'],
  ['crm.deals.read, pos.till.read', '“CRM”, pos.till.read'],
  ['See a/meetings.rooms.read and meetings.rooms.read.txt', 'See a/meetings.rooms.read and meetings.rooms.read.txt'],
  ['Meetings.rooms.read, meetings.rooms.look', 'Meetings.rooms.read, meetings.rooms.look'],
])('%s', (text, shown) => {
  expect(humanisePermissionCodes(text, texts)).toBe(shown)
})

it('quotes as the language does', () => {
  expect(humanisePermissionCodes('meetings.rooms.read', texts, 'de')).toBe('„Meeting rooms: view“')
})
