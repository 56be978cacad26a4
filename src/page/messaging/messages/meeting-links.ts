/** Addresses of outside meetings inside a message, which become a card with a button. */

export type MeetingService = 'teams' | 'meet'

export interface MeetingLink {
  service: MeetingService
  href: string
}

interface HostRule {
  service: MeetingService
  accepts: (path: string) => boolean
}

const extendsOneOf =
  (...prefixes: string[]) =>
  (path: string) =>
    prefixes.some(prefix => path.startsWith(prefix) && path.length > prefix.length)

export const isMeetCodePath = (path: string): boolean => /^\/[a-z]{3}-[a-z]{4}-[a-z]{3}$/.test(path)

const TEAMS: HostRule = { service: 'teams', accepts: extendsOneOf('/l/meetup-join/', '/meet/') }

const MEETING_LINK_HOSTS = new Map<string, HostRule>([
  ['teams.microsoft.com', TEAMS],
  ['teams.live.com', TEAMS],
  ['meet.google.com', { service: 'meet', accepts: isMeetCodePath }],
])

const MAX_LINKS_PER_MESSAGE = 2
const LINK_STOP_CHARS = /[ \t\r\n\f\v<>"'`()[\]{}]/
const LINK = new RegExp(`https://.*?(?=${LINK_STOP_CHARS.source}|$)`, 'gis')
/** The lookbehind tries each run once: without it, thousands of dots inside an address take quadratic time. */
const TRAILING_PUNCTUATION = /(?<![.,;:!?])[.,;:!?]+$/
const BLANK = /[ \t\r\n\f\v\u00a0]/

export function parseMeetingLink(text: string): MeetingLink | null {
  const address = text.replace(TRAILING_PUNCTUATION, '')
  if (!URL.canParse(address)) return null
  const { protocol, username, password, port, hostname, pathname, href } = new URL(address)
  if (protocol !== 'https:' || username || password || port) return null
  const rule = MEETING_LINK_HOSTS.get(hostname)
  return rule?.accepts(pathname) ? { service: rule.service, href } : null
}

export function findMeetingLinks(body: string): MeetingLink[] {
  const found = new Map<string, MeetingLink>()
  for (const [text] of body.matchAll(LINK)) {
    const link = parseMeetingLink(text)
    if (link) found.set(link.href, link)
    if (found.size === MAX_LINKS_PER_MESSAGE) break
  }
  return [...found.values()]
}

export function isOnlyMeetingLink(body: string): boolean {
  const text = body.trim()
  return !BLANK.test(text) && parseMeetingLink(text) !== null
}
