import type { CallRecord, ChatAttachment, ChatMessage, PresenceRecord } from '@velto/api-client'
import { MessageRow, type MessageRowProps } from '../../../src/page/messaging/messages'
import { say } from '../say'
import { Texts } from '../texts'

export const title = 'Messages'
export const wide = true

const PNG =
  'iVBORw0KGgoAAAANSUhEUgAAAAgAAAAFCAYAAAB4ka1VAAAAGUlEQVR4nGNgYPj/Hx9mIEaBAQODAUEFAFsZCKUlWzVzAAAAAElFTkSuQmCC'

/** Two pages with a word in a font that the file doesn't bring. */
const PDF = `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Count 2/Kids[3 0 R 4 0 R]/MediaBox[0 0 300 200]>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/Contents 5 0 R/Resources<</Font<</F1 6 0 R>>>>>>endobj
4 0 obj<</Type/Page/Parent 2 0 R/Contents 5 0 R/Resources<</Font<</F1 6 0 R>>>>>>endobj
5 0 obj<</Length 36>>stream
BT /F1 24 Tf 40 100 Td (Offer) Tj ET
endstream endobj
6 0 obj<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>endobj
trailer<</Root 1 0 R>>`

let last = 0
const message = (rest: Partial<ChatMessage>): ChatMessage => ({
  id: `m${++last}`,
  channelId: 'c',
  seq: last,
  parentMessageId: null,
  kind: 'text',
  body: '',
  authorUserId: 'leila',
  authorName: say('Leila Haddad', 'ليلى حداد'),
  createdAt: new Date(Date.UTC(2026, 9, 14, 9, last)).toISOString(),
  editedAt: null,
  deleted: false,
  replyCount: 0,
  quote: null,
  attachment: null,
  call: null,
  ...rest,
})

const file = (rest: Partial<ChatAttachment>): ChatAttachment => ({
  id: 'pdf',
  name: 'Offer Hotel Marisol.pdf',
  contentType: 'application/pdf',
  sizeBytes: 319_488,
  ...rest,
})

const call = (rest: Partial<CallRecord>): CallRecord => ({
  kind: 'video',
  durationSeconds: 725,
  outcome: 'answered',
  mine: false,
  callerName: say('Leila Haddad', 'ليلى حداد'),
  declinedByMe: false,
  declinedByName: '',
  startedAt: '2026-10-14T09:30:00Z',
  people: [
    { name: 'Ines', guest: false, erased: false },
    { name: 'Clara', guest: true, erased: false },
  ],
  notes: [],
  ...rest,
})

const quote = {
  hidden: false,
  deleted: false,
  kind: 'text',
  authorName: say('Tomas Varga', 'طارق فارس'),
  text: say('Second glaze firing is done and shelf 3 came out perfect.', 'انتهى حرق الطلاء الثاني، والرف 3 خرج ممتازًا.'),
}

const long = say(
  'Hotel Marisol now wants **240 pieces** instead of 180. The kiln needs `cone 6, 1222 °C`, and the price list is [on the shop’s page](https://aldervane.example/prices).\n- bowls\n- plates\n1. fire\n2. glaze',
  'فندق Marisol يريد الآن **240 قطعة** بدلًا من 180. الحرارة `1222 °C`، والأسعار [في صفحة المتجر](https://aldervane.example/prices).\n- أوعية\n- صحون\n1. حرق\n2. طلاء',
)

const mine = { isMine: true } as const
const others: [ChatMessage, Partial<MessageRowProps>?][] = [
  [
    message({
      body: long,
      replyCount: 3,
      reactions: [
        { emoji: '👏', count: 4, mine: true },
        { emoji: '🔥', count: 2, mine: false },
      ],
    }),
  ],
  [
    message({ body: say('Can you confirm the week before noon?', 'هل يمكنك تأكيد الأسبوع قبل الظهر؟') }),
    { mentionsMe: true },
  ],
  [
    message({
      kind: 'file',
      attachment: file({ id: 'png', name: 'first-out-of-the-kiln.png', contentType: 'image/png' }),
    }),
  ],
  [message({ kind: 'file', attachment: file({ id: 'none', name: 'lost.png', contentType: 'image/png' }) })],
  [
    message({
      kind: 'file',
      attachment: file({ name: 'patterns.zip', contentType: 'application/zip', notVirusChecked: 'archive' }),
    }),
  ],
  [message({ kind: 'voice', attachment: file({ contentType: 'audio/webm', durationMs: 42_000 }) })],
  [
    message({
      body:
        say('They want to talk it through at eleven:', 'يريدون مناقشته في الحادية عشرة:') +
        ' https://teams.microsoft.com/meet/1',
    }),
  ],
  [message({ deleted: true })],
]
const own: [ChatMessage, Partial<MessageRowProps>?][] = [
  [
    message({ body: say('That blue is exactly what I hoped for.', 'هذا الأزرق هو تمامًا ما تمنيته.'), quote }),
    { ...mine, readByAll: true },
  ],
  [message({ kind: 'file', attachment: file({}) }), { ...mine, readByAll: true }],
  [message({ kind: 'voice', attachment: file({ contentType: 'audio/webm', durationMs: 7_000 }) }), mine],
  [message({ body: 'https://meet.google.com/abc-defg-hij' }), mine],
  [message({ body: long, editedAt: '2026-10-14T10:00:00Z' }), { ...mine, readByAll: false }],
  [message({ deleted: true }), mine],
  [message({ kind: 'call', call: call({ outcome: 'missed', people: [] }) })],
  [message({ kind: 'call', call: call({}) })],
]

const presence = { userId: 'leila', status: 'busy' } as PresenceRecord

async function fetchBytes(id: string): Promise<Blob> {
  if (id === 'pdf') return new Blob([PDF])
  if (id !== 'png') throw new Error('Not there')
  return new Blob([Uint8Array.from(atob(PNG), character => character.charCodeAt(0))])
}

const can = {
  onReact: () => undefined,
  onQuote: () => undefined,
  onOpenThread: () => undefined,
  onEdit: async () => undefined,
  onRemove: async () => {},
  onCallBack: () => undefined,
  fetchBytes,
}

export function Section() {
  return (
    <Texts>
      <div className="grid gap-x-10 lg:grid-cols-2">
        {[others, own].map(column => (
          <div key={column[0]?.[0].id} data-message-list="">
            {column.map(([shown, rest]) => (
              <MessageRow
                key={shown.id}
                message={shown}
                presence={presence}
                isMine={false}
                byColleague
                mentionsMe={false}
                canWrite
                {...can}
                {...rest}
              />
            ))}
          </div>
        ))}
      </div>
    </Texts>
  )
}
