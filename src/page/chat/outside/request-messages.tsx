import { joinClasses } from '../../kit'
import { bubbleFrame, bubbleShape } from '../../messaging/messages/card'

/**
 * The messages of a first contact, as plain text: a stranger's links are not made clickable. Long ones scroll, so that
 * what stands below them stays within reach.
 */
export const RequestMessages = ({ bodies, own = false }: { bodies: readonly string[]; own?: boolean }) => (
  <ul className={joinClasses('flex max-h-80 flex-col gap-1 overflow-y-auto', own ? 'items-end' : 'items-start')}>
    {bodies.map((body, at) => (
      <li
        // oxlint-disable-next-line react/no-array-index-key -- one text can be sent twice
        key={at}
        dir="auto"
        className={joinClasses(
          'max-w-full overflow-clip whitespace-pre-wrap wrap-anywhere',
          bubbleShape(own),
          bubbleFrame(own),
        )}
      >
        {body}
      </li>
    ))}
  </ul>
)
