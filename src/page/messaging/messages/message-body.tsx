import { createElement, Fragment, memo, type ReactNode } from 'react'
import { joinClasses } from '../../kit'
import { type InlineNode, type MarkupBlock, parseBlocks } from '../markup'
import { MeetingJoinCard } from './meeting-join-card'
import { findMeetingLinks, isOnlyMeetingLink } from './meeting-links'

interface Drawing {
  /** Styled for the accent background of the user's own bubble. */
  inverse: boolean
  /** Anybody else's links always show where they lead. */
  byColleague?: boolean | undefined
}

interface BodyProps extends Drawing {
  body: string
}

/** A text message: its markup, and a card for each outside meeting it names. */
export const MessageBody = memo(function MessageBody({ body, ...drawing }: BodyProps) {
  const links = findMeetingLinks(body)
  const cards = links.map(link => <MeetingJoinCard key={link.href} link={link} inverse={drawing.inverse} />)
  if (links.length > 0 && isOnlyMeetingLink(body)) return cards
  return (
    <>
      <MessageBlocks body={body} {...drawing} />
      {cards.length > 0 && <div className="mt-2 flex flex-col gap-1.5">{cards}</div>}
    </>
  )
})

export function MessageBlocks({ body, ...drawing }: BodyProps) {
  return inOrder(parseBlocks(body).map(block => drawBlock(block, drawing)))
}

/** Parsed nodes have no identity but their position, so they are spread as static children, which need no keys. */
const inOrder = (children: ReactNode[]) => createElement(Fragment, null, ...children)

function drawBlock(block: MarkupBlock, drawing: Drawing): ReactNode {
  if (block.type === 'paragraph') {
    const lines = block.lines.flatMap((line, at) => [at > 0 && '\n', renderInline(line, drawing)])
    return (
      <p dir="auto" className="whitespace-pre-wrap">
        {inOrder(lines)}
      </p>
    )
  }
  const items = inOrder(block.items.map(item => drawItem(item, drawing)))
  return block.type === 'bullets' ? (
    <ul dir="auto" className="list-disc ps-5 whitespace-pre-wrap">
      {items}
    </ul>
  ) : (
    <ol dir="auto" start={block.start} className="list-decimal ps-6 whitespace-pre-wrap">
      {items}
    </ol>
  )
}

const drawItem = (item: readonly InlineNode[], drawing: Drawing) => <li>{renderInline(item, drawing)}</li>

const MARK_ELEMENTS = { bold: 'strong', italic: 'em', strike: 's' } as const

export const renderInline = (nodes: readonly InlineNode[], drawing: Drawing): ReactNode =>
  inOrder(nodes.map(node => drawNode(node, drawing)))

function drawNode(node: InlineNode, drawing: Drawing): ReactNode {
  if (node.type === 'text') return node.text
  if (node.type === 'link') return <OutsideLink text={node.text} href={node.href} {...drawing} />
  if (node.type === 'code') {
    return (
      <code
        dir="ltr"
        className={joinClasses(
          'rounded-xs box-decoration-clone px-1 py-px font-mono text-[0.9em]',
          drawing.inverse ? 'bg-bubble-own-inset' : 'bg-surface-raised inset-ring inset-ring-line',
        )}
      >
        {node.text}
      </code>
    )
  }
  const Mark = MARK_ELEMENTS[node.type]
  return (
    <Mark className={node.type === 'bold' ? 'font-semibold' : undefined}>{renderInline(node.children, drawing)}</Mark>
  )
}

/** Host names where an address begins, not within its path. After "//" even a single word is one. */
const HOST_NAMES =
  /(?<![\p{L}\p{N}./-])(?:\/{2,}([\p{L}\p{N}-]+(?:[.。][\p{L}\p{N}-]+)*)|\/?((?:[\p{L}\p{N}-]+[.。])+\p{L}[\p{L}\p{N}-]+))/gu
/** Endings of files that no host name has. */
const FILE_NAME = /\.(?:pdf|docx?|xlsx?|pptx?|txt|csv|png|jpe?g|gif|html?|js)$/

/** Whether a link's text reads as an address of another host than the one that the link leads to. */
function namesAnotherHost(text: string, { hostname }: URL): boolean {
  const bare = (host = '') => host.replace(/^www\./, '')
  const readable = text
    .normalize('NFKC')
    .toLowerCase()
    .replaceAll(/\p{Default_Ignorable_Code_Point}/gu, '')
  return Array.from(readable.matchAll(HOST_NAMES)).some(
    ([, addressed, named = '']) => bare(addressed ?? named) !== bare(hostname) && !FILE_NAME.test(named),
  )
}

/** Whether a link's text is its whole address. A name before an "@" in it would pass for the host. */
const isAddress = (text: string, { href, username }: URL): boolean =>
  username === '' && [href, href.replace(/\/$/, '')].includes(text)

/** The host opens only https links, in the system browser. Any other address is shown as text to read and copy. */
function OutsideLink({ text, href, inverse, byColleague }: Drawing & { text: string; href: string }) {
  const url = URL.canParse(href) ? new URL(href) : null
  if (url?.protocol !== 'https:') {
    const address = href.replace(/^mailto:/i, '')
    return text.includes(address) ? text : `${text} (${address})`
  }
  const showsHost = byColleague ? namesAnotherHost(text, url) : !isAddress(text, url)
  return (
    <a
      href={url.href}
      title={url.href}
      target="_blank"
      rel="noopener noreferrer"
      className={joinClasses('font-medium underline underline-offset-2', !inverse && 'text-accent')}
    >
      {showsHost ? (
        <>
          <bdi>{text}</bdi> (<bdi>{url.host}</bdi>)
        </>
      ) : (
        text
      )}
    </a>
  )
}
