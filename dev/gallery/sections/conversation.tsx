import type { ChatMessage } from '@velto/api-client'
import { useCallback, useState } from 'react'
import { MessageList } from '../../../src/page/chat/conversation/message-list'
import { Button } from '../../../src/page/kit'
import { MessageRow } from '../../../src/page/messaging/messages'
import { Texts } from '../texts'

export const title = 'A long conversation'
export const wide = true

const HELD = Number(new URLSearchParams(location.search).get('rows') ?? 200)
const PAGE = 30
const WORDS = 'The second glaze firing is done and shelf three came out perfect, with the slow ramp we tried in spring.'

function written(seq: number, authorUserId: string): ChatMessage {
  return {
    id: `h${seq}`,
    channelId: 'c',
    seq,
    parentMessageId: null,
    kind: 'text',
    body: `${seq}: ${WORDS.slice(0, 20 + ((seq * 37) % 80)).repeat(1 + (seq % 3))}`,
    authorUserId,
    authorName: authorUserId,
    createdAt: new Date(Date.UTC(2026, 9, 14) + seq * 600_000).toISOString(),
    editedAt: null,
    deleted: false,
    replyCount: 0,
    quote: null,
    attachment: null,
    call: null,
  }
}

const range = (from: number, count: number) =>
  Array.from({ length: count }, (_, at) => written(from + at, at % 4 ? 'Leila' : 'Ines'))

export function Section() {
  const [messages, setMessages] = useState(() => range(1001, HELD))
  const [open, setOpen] = useState(true)
  const [seesEnd, setSeesEnd] = useState(true)
  const next = (messages.at(-1)?.seq ?? 0) + 1
  const add = (...added: ChatMessage[]) => setMessages([...messages, ...added])
  const row = useCallback(
    (message: ChatMessage) => (
      <MessageRow
        message={message}
        isMine={message.authorUserId === 'Ines'}
        mentionsMe={false}
        canWrite
        onReact={ignore}
      />
    ),
    [],
  )
  return (
    <Texts>
      <div className="flex gap-2">
        <Button onClick={() => add(written(next, 'Leila'))}>Leila writes</Button>
        <Button onClick={() => add(written(next, 'Ines'))}>Ines writes</Button>
        <Button
          onClick={() => add(...range(next, 50).map(message => Object.assign(message, { body: '`a'.repeat(2000) })))}
        >
          50 of 1,000 marks come
        </Button>
        <Button onClick={() => setMessages(held => [...range((held[0]?.seq ?? 0) - PAGE, PAGE), ...held])}>
          Earlier ones load
        </Button>
        <Button onClick={() => setOpen(!open)}>{open ? 'Leave' : 'Open'}</Button>
        <output>{seesEnd ? 'At the end' : 'Further up'}</output>
      </div>
      <div className="flex h-96 flex-col rounded-lg border border-line">
        {open && <MessageList label="Glaze" messages={messages} myId="Ines" row={row} onSeesEnd={setSeesEnd} />}
      </div>
    </Texts>
  )
}

const ignore = () => undefined
