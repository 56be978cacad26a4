import type { CloudMeetingRequest, JoinProvider } from '@velto/api-client'
import { getClient } from '../../api'
import { having, record, text } from '../../api/readers'
import type { CloudMeetings } from './connections'

export type LinkProvider = keyof CloudMeetings

export const LINK_PROVIDERS: readonly LinkProvider[] = ['teams', 'meet']

export function linkRequest(subject: string, startsAt: string, durationMinutes: number): CloudMeetingRequest {
  const endsAt = new Date(Date.parse(startsAt) + Math.max(1, durationMinutes) * 60_000).toISOString()
  return { subject: subject.trim(), startsAt, endsAt }
}

/** The service in which a link is made along with the meeting. A typed address always wins. */
export function autoLinkProvider(provider: JoinProvider, joinUrl: string, usable: CloudMeetings): LinkProvider | null {
  if (joinUrl.trim()) return null
  return LINK_PROVIDERS.find(service => service === provider && usable[service]) ?? null
}

const readLink = having('joinUrl', record<{ joinUrl: string }>({ joinUrl: text }))

export async function createOutsideMeetingLink(provider: LinkProvider, request: CloudMeetingRequest): Promise<string> {
  const { microsoft365, google } = getClient()
  const answer = await (provider === 'teams' ? microsoft365.teamsMeeting(request) : google.meetLink(request))
  return readLink(answer).joinUrl
}
