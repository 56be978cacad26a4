import { wholeCharacters } from '@velto/core/cut-text'
import { answerOrChoices } from '../../../model/choices'
import type { HandlerContext, LookupHandler, SomeHandlersOf } from '../../../model/handler'
import { namedRows } from '../../../model/lists'
import { readItems, readTrimmed } from '../../../model/readers'
import { earliestFirst, MAX_CHOICES } from '../../../model/rows'
import { phrases, saysWhole, wordsOf } from '../../../words/phrases'
import type { PLATFORM } from '../intents'

const INBOX_PAGE_SIZE = 100

const CHAT_STOP_WORDS = new Set(
  phrases(
    'the, show, me, chat, chats, with, what, did, does, write, wrote, written, whatsapp, conversation, messages',
    'message, open, from, say, said, last, customer, our, my',
    'اعرض, أعرض, افتح, محادثة, المحادثة, محادثات, واتساب, الواتساب, مع, ماذا, كتب, كتبت, على, رسائل, شو, مين',
    "montre, montre-moi, moi, la, le, les, discussion, conversation, avec, qu'a, qu’a, écrit, sur, ouvre",
    'messages',
    'muéstrame, muestra, el, chat, de, con, qué, escribió, por, abre, conversación, mensajes',
    'zeig, zeige, mir, den, die, das, mit, was, hat, auf, geschrieben, unterhaltung, öffne, nachrichten',
    "ile, sohbetini, sohbet, göster, ne, yazdı, whatsapp'ta, whatsapp’ta, aç, mesajları",
    'покажи, чат, в, с, что, написал, написала, переписку, открой, сообщения',
  ),
)

const readInbox = (context: HandlerContext) => context.read('whatsapp.inbox.list', { pageSize: INBOX_PAGE_SIZE })

const chatName = (chat: unknown) =>
  readTrimmed(chat, 'partyName') || readTrimmed(chat, 'savedName') || readTrimmed(chat, 'profileName')

const shownName = (chat: unknown) => wholeCharacters(chatName(chat), 80)

function customerWroteLast(chat: unknown): boolean {
  const inbound = readTrimmed(chat, 'lastInboundAt')
  return inbound !== '' && inbound >= readTrimmed(chat, 'lastMessageAt')
}

const waitingChatsAnswer = (inbox: unknown) =>
  namedRows(earliestFirst(readItems(inbox).filter(customerWroteLast), 'lastInboundAt'), shownName)

/** A whole name in the text wins over a shared word. */
function matchingChats(inbox: unknown, text: string): unknown[] {
  const chats = readItems(inbox).filter(chat => chatName(chat) && readTrimmed(chat, 'id'))
  const byWholeName = chats.filter(chat => saysWhole(text, chatName(chat)))
  if (byWholeName.length > 0) return byWholeName
  const words = new Set(wordsOf(text, /[\s,;:!?()"«»“”.؟،]+/, 3).filter(word => !CHAT_STOP_WORDS.has(word)))
  return chats.filter(chat => wordsOf(chatName(chat), /\s+/).some(word => words.has(word)))
}

const waitingChats: LookupHandler = {
  kind: 'lookup',
  reads: ['whatsapp.inbox.list'],
  nothingKey: 'ai.write.whatsappWaiting.none',
  async lookup(_, context) {
    const params = waitingChatsAnswer(await readInbox(context))
    return params.total > 0 ? { params } : null
  },
}

const findChat: LookupHandler = {
  kind: 'lookup',
  reads: ['whatsapp.inbox.list'],
  nothingKey: 'ai.write.whatsappChat.none',
  localOnly: true,
  async lookup(slots, context) {
    const inbox = await readInbox(context)
    const found = matchingChats(inbox, [...slots.map(slot => slot.text), context.sentence ?? ''].join(' '))
    const mayBeOlder = found.length === 0 && readItems(inbox).length >= INBOX_PAGE_SIZE
    if (mayBeOlder) return { nothing: 'ai.write.whatsappChat.notLatest' }
    return answerOrChoices(
      found.slice(0, MAX_CHOICES).map(chat => ({
        label: `${shownName(chat)} · ${readTrimmed(chat, 'phone')}`,
        params: { name: shownName(chat), chat: { conversationId: readTrimmed(chat, 'id') } },
      })),
    )
  },
}

export const WHATSAPP_HANDLERS = {
  'platform.whatsapp.waiting': waitingChats,
  'platform.whatsapp.chat': findChat,
} satisfies SomeHandlersOf<typeof PLATFORM>
