import { joinClasses } from '../base/classes'

/** What tells one thing from another stands last: a file's type, or "(guest)". */
const ENDING = /(?:\.[^.\s]{1,12}[.\s]*|\s\([^()]+\))$/

/** A text on one line that gives up its middle instead of its ending where room is short. */
export function EndKept({ children: text, className }: { children: string; className?: string }) {
  const at = text.search(ENDING)
  return (
    <bdi className={joinClasses('flex max-w-full whitespace-pre', className)}>
      <span className="min-w-0 overflow-x-clip text-ellipsis">{at > 0 ? text.slice(0, at) : text}</span>
      {at > 0 && <span className="shrink-0">{text.slice(at)}</span>}
    </bdi>
  )
}
