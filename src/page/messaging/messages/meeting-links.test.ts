import { expect, test } from 'vitest'
import { findMeetingLinks, isOnlyMeetingLink } from './meeting-links'

const TEAMS = 'https://teams.microsoft.com/meet/123'
const MEET = 'https://meet.google.com/abc-defg-hij'

test.each<[string, string, string[]]>([
  ['a sentence around it', `At eleven (${TEAMS}), bring coffee`, [TEAMS]],
  ['punctuation after it', `${MEET}?!.`, [MEET]],
  [
    'capitals in the scheme and host',
    'HTTPS://Teams.Live.com/l/meetup-join/x',
    ['https://teams.live.com/l/meetup-join/x'],
  ],
  ['letters that grow in lower case before it', `İİİ ${MEET}`, [MEET]],
  ['the same twice, then two others', `${MEET} ${MEET} ${TEAMS} ${TEAMS}4`, [MEET, TEAMS]],
  ['the default port', 'https://meet.google.com:443/abc-defg-hij?hs=1', [`${MEET}?hs=1`]],
  ['another port', 'https://meet.google.com:8443/abc-defg-hij', []],
  ['a user name', 'https://teams.microsoft.com@evil.example/meet/1 https://me@teams.microsoft.com/meet/1', []],
  ['a look-alike host', 'https://teams.microsoft.com.evil.example/meet/1 https://x.meet.google.com/abc-defg-hij', []],
  ['an insecure scheme', 'http://teams.microsoft.com/meet/1', []],
  ['a path that names no meeting', 'https://teams.microsoft.com/meet/ https://meet.google.com/landing', []],
  ['a code that is none', `https://meet.google.com/ABC-defg-hij ${MEET}k ${MEET}/`, []],
])('%s', (_, body, hrefs) => {
  expect(findMeetingLinks(body).map(link => link.href)).toEqual(hrefs)
})

test('a message that is nothing but the link needs no text', () => {
  expect(isOnlyMeetingLink(` ${TEAMS}. `)).toBe(true)
  expect(isOnlyMeetingLink(`Now ${TEAMS}`)).toBe(false)
  expect(isOnlyMeetingLink('')).toBe(false)
})
