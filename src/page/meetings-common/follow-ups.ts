import type { FollowUpAbout, FollowUpRequest } from '@velto/api-client'
import { getClient } from '../api'
import { id, itemsOf, optional, record, text, withId } from '../api/readers'
import { useSession } from '../session'
import { isEqual } from '../writes/edits'
import { madeOnce } from '../writes/made-once'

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

interface NewFollowUp {
  /** Names what it is made of, such as one action item of a note. */
  source: string
  request: FollowUpRequest
  /** The follow-ups that the record is known to have. This one may be just like them. */
  before?: string[]
}

const readFollowUps = itemsOf(record<{ id: string; subject?: string }>({ id, subject: optional(text) }))

const makeOnce = madeOnce<NewFollowUp, { id: string }>({
  make: ({ request }) => getClient().follow.create(request).then(withId),
  async find({ request, before = [] }) {
    const asked = { scope: 'all', state: 'open', app: 'meetings', record: request.about.id, pageSize: 100 }
    const { items } = readFollowUps(await getClient().follow.list(asked))
    return items.find(
      ({ id: held, subject = request.subject }) => subject === request.subject && !before.includes(held),
    )
  },
  isSame: (earlier, { source }) => earlier.source === source,
})

export interface MadeRecord {
  id: string
  /** It was made at an earlier press, and the person has changed something since. */
  isEarlier?: boolean
}

export async function makeFollowUp(followUp: NewFollowUp): Promise<MadeRecord> {
  const { made, wish } = await makeOnce(followUp)
  return { id: made.id, isEarlier: !isEqual(wish.request, followUp.request) }
}

/** Whether the company has the follow-up app and the person may add to it. */
export function useMayFollowUp(): boolean {
  const { can, tenant } = useSession()
  return can('follow.followups.create') && (tenant?.installedApps?.includes('follow') ?? false)
}
