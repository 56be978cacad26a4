import { expect, it } from 'vitest'
import { schedulePath, upcomingMeetingPath } from './links'

it('writes what an address carries so that it arrives whole', () => {
  expect(upcomingMeetingPath('a/b c')).toBe('/app/meetings/upcoming/a%2Fb%20c')
  expect(schedulePath()).toBe('/app/meetings/schedule')
  expect(schedulePath({ roomId: 'kiln & co' })).toBe('/app/meetings/schedule?room=kiln+%26+co')
})
