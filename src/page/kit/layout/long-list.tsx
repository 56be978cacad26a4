import { type FocusEvent, type ReactNode, useEffect, useRef, useState } from 'react'

/** Rows are rendered in blocks of this many. */
const BLOCK = 20

interface LongListProps<T> {
  records: readonly T[]
  getId: (record: T) => string
  /** Of a usual row, in pixels: rows that are not rendered yet take up this much. */
  rowHeight: number
  /** This record has its row wherever it stands. */
  keptId?: string | null
  className?: string
  children: (record: T) => ReactNode
}

/**
 * A list that renders its rows once they come near the view; rendering thousands would block the page. Until then
 * empty space stands for them, so that nothing moves when they come.
 */
export function LongList<T>({ records, getId, rowHeight, keptId, className, children }: LongListProps<T>) {
  const list = useRef<HTMLUListElement>(null)
  const [seen, setSeen] = useState<ReadonlySet<number>>(new Set([0]))
  const count = records.length
  const see = (blocks: number[]) =>
    setSeen(held => (blocks.every(block => held.has(block)) ? held : new Set([...held, ...blocks])))

  useEffect(() => {
    const observer = new IntersectionObserver(
      entries => {
        const near = entries.filter(entry => entry.isIntersecting)
        see(near.map(({ target }) => Number((target as HTMLElement).dataset['block'])))
      },
      // The margin applies both to the viewport and to scroll containers inside it.
      { rootMargin: '1200px', scrollMargin: '1200px' },
    )
    for (const space of list.current?.querySelectorAll('[data-block]') ?? []) observer.observe(space)
    return () => observer.disconnect()
  }, [seen, count, keptId])

  // Whoever holds the Tab key must not outrun the observer.
  function onFocus({ target }: FocusEvent) {
    const block = Math.floor((Number(target.closest('[aria-posinset]')?.ariaPosInSet) - 1) / BLOCK)
    see([block - 1, block, block + 1])
  }

  const row = (record: T, at: number) => (
    <li key={getId(record)} aria-posinset={at + 1} aria-setsize={count}>
      {children(record)}
    </li>
  )
  const keptAt = keptId ? records.findIndex(record => getId(record) === keptId) : -1
  const blocks = Array.from({ length: Math.ceil(count / BLOCK) }, (_, block) => {
    const start = block * BLOCK
    const held = records.slice(start, start + BLOCK)
    if (seen.has(block) || block === Math.floor(keptAt / BLOCK))
      return held.map((record, at) => row(record, start + at))
    // Shift+Tab enters the list at its last row.
    const last = start + held.length === count ? held.splice(-1) : []
    return [
      <li key={`block ${block}`} data-block={block} aria-hidden="true" style={{ height: held.length * rowHeight }} />,
      ...last.map(record => row(record, count - 1)),
    ]
  })
  // Flat, so that a row that changes its block keeps its element, and with it the focus.
  return (
    <ul ref={list} onFocus={onFocus} className={className}>
      {blocks.flat()}
    </ul>
  )
}
