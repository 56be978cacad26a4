import type { FollowUpAbout, FollowUpRequest } from '@velto/api-client'
import { useSession } from '../session'

interface FollowUpSource {
  subject: string
  /** Who is to do it. Without one, the follow-up names the record instead. */
  ownerName: string | null
  dueOn: string | null | undefined
  about: Omit<FollowUpAbout, 'app'>
}

export const followUpRequest = ({ subject, ownerName, dueOn, about }: FollowUpSource): FollowUpRequest => ({
  subject,
  counterpartyName: ownerName?.trim() ? ownerName : about.label,
  ...(dueOn && { dueOn }),
  about: { app: 'meetings', ...about },
})

/** Whether the company has the follow-up app and the person may add to it. */
export function useMayFollowUp(): boolean {
  const { can, tenant } = useSession()
  return can('follow.followups.create') && (tenant?.installedApps?.includes('follow') ?? false)
}
