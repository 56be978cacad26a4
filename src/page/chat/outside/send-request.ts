import { queryClient } from '../../api/query-client'
import { externalApi } from '../../messaging/chat-api'
import { madeOnce } from '../../writes/made-once'
import { conversationsQuery, readHistory } from './queries'

interface Letter {
  email: string
  body: string
  /** The conversations that the user had. */
  before: string[]
}

const requestOnce = madeOnce<Letter, true>({
  async make({ email, body }) {
    await externalApi().invite(email, body)
    return true
  },
  // While a request waits, the company may not tell its sender that it is there.
  async find({ email, body, before }) {
    const { items } = await externalApi().conversations()
    const begun = items.filter(({ id, with: person }) => isAddressOf(person.email, email) && !before.includes(id))
    for (const { id } of begun)
      if ((await readHistory(id)).some(message => message.mine && message.body === body)) return true
  },
  isSame: (earlier, { email, body }) => isAddressOf(earlier.email, email) && earlier.body === body,
})

const isAddressOf = (a: string, b: string) => a.toLowerCase() === b.toLowerCase()

/** Sends the first message to somebody of another company, or a further one while they haven't answered. */
export function sendRequest(email: string, body: string): Promise<unknown> {
  const conversations = queryClient.getQueryData(conversationsQuery().queryKey) ?? []
  return requestOnce({ email, body, before: conversations.map(({ id }) => id) })
}
