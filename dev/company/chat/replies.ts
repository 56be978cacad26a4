import type { Entry, Office } from './office'

const ANSWERS = [
  'Got it, thank you!',
  'Sounds good. I’ll look at it after the firing.',
  'Yes, that works for me.',
  'Can we talk about it at two?',
  'Done 👍',
]

export const SUGGESTIONS = ['Yes, that works.', 'Let me check and come back to you.', 'Thank you!']

export const suggestionsFor = (office: Office, channelId: string): string[] =>
  office.conversations.get(channelId)?.messages.length ? SUGGESTIONS : []

/** Colleagues whom nobody plays answer after a moment: the other of two, and whoever was mentioned. */
export function answerLater(office: Office, entry: Entry, afterMs: number): void {
  const { seats, kind } = office.conversations.get(entry.channelId)!
  const asked = [...seats.keys()].filter(id => kind === 'direct' || entry.mentions.includes(id))
  for (const id of asked) {
    if (id === entry.authorUserId || office.isHere(id)) continue
    const timer = setTimeout(() => {
      office.markRead(office.conversations.get(entry.channelId)!, id, entry.seq)
      const { parentMessageId } = entry
      office.say(entry.channelId, id, ANSWERS[entry.seq % ANSWERS.length]!, parentMessageId ? { parentMessageId } : {})
    }, afterMs)
    timer.unref()
  }
}
