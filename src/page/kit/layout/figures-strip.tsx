import type { CSSProperties, ComponentProps, ReactNode } from 'react'
import { joinClasses } from '../base/classes'
import { type PerWidth, stripColumnCounts, stripLayout } from './strip-layout'

const TONE = {
  plain: { cell: 'bg-surface-sunken text-muted', value: 'text-text' },
  owe: { cell: 'bg-warning text-warning-text', value: 'text-warning-text' },
  gain: { cell: 'bg-surface-sunken text-muted', value: 'text-success-text' },
  problem: { cell: 'bg-danger text-danger-text', value: 'text-danger-text' },
}

export interface StripFigure {
  key: string
  label: ReactNode
  value: ReactNode
  tone?: keyof typeof TONE
  note?: ReactNode
  trend?: ReactNode
  testId?: string
  /** Makes the whole cell a link around the content it is given. */
  renderLink?: (content: ReactNode) => ReactNode
}

// The background shows through the 1px gaps as hairlines, however many cells a row has.
const ROW =
  'grid auto-rows-fr grid-cols-[repeat(var(--strip-cols-phone),minmax(0,1fr))] gap-px bg-line @lg:grid-cols-[repeat(var(--strip-cols-mid),minmax(0,1fr))] @4xl:grid-cols-[repeat(var(--strip-cols-wide),minmax(0,1fr))]'
const CELL =
  'min-w-0 [grid-column:span_var(--span-phone)] @lg:[grid-column:span_var(--span-mid)] @4xl:[grid-column:span_var(--span-wide)]'
const CONTENT = 'flex h-full min-w-0 flex-col px-4 pt-2.5 pb-2.75'

function perWidth(name: string, { phone, mid, wide }: PerWidth<number>) {
  return { [`--${name}-phone`]: phone, [`--${name}-mid`]: mid, [`--${name}-wide`]: wide }
}

function layoutStyles(count: number): { row: CSSProperties; cells: CSSProperties[] } {
  const { columns, spans } = stripLayout(count)
  return {
    row: { ...perWidth('strip', stripColumnCounts(count)), ...perWidth('strip-cols', columns) },
    cells: spans.map(span => perWidth('span', span)),
  }
}

export interface FiguresStripProps extends ComponentProps<'div'> {
  figures: StripFigure[]
  label: string
}

/** Key figures side by side. Its columns follow the width of the nearest container around it. */
export function FiguresStrip({ figures, label, className, ...rest }: FiguresStripProps) {
  const { row, cells } = layoutStyles(figures.length)
  return (
    <div
      {...rest}
      role="group"
      aria-label={label}
      className={joinClasses('overflow-hidden rounded-lg border bg-surface-sunken', className)}
    >
      <div data-strip-row="" style={row} className={ROW}>
        {figures.map((figure, at) => (
          <FigureCell key={figure.key} figure={figure} style={cells[at]} />
        ))}
      </div>
    </div>
  )
}

function FigureCell({ figure, style }: { figure: StripFigure; style: CSSProperties | undefined }) {
  const { label, value, tone = 'plain', note, trend, testId, renderLink } = figure
  const content = (
    <span className={CONTENT}>
      <span className="text-xs">{label}</span>
      <b
        dir="ltr"
        className={joinClasses(
          'max-w-full self-start text-2xl tracking-(--tracking-tight) tabular-nums',
          TONE[tone].value,
        )}
      >
        {value}
      </b>
      {note != null && <span className="text-xs text-subtle">{note}</span>}
      {trend}
    </span>
  )
  return (
    <div data-testid={testId} data-tone={tone} style={style} className={joinClasses(CELL, TONE[tone].cell)}>
      {renderLink ? (
        <div className="size-full -outline-offset-2 hover:bg-hover [&>a]:block [&>a]:size-full [&>a]:-outline-offset-2">
          {renderLink(content)}
        </div>
      ) : (
        content
      )}
    </div>
  )
}

export interface FiguresStripPlaceholderProps extends ComponentProps<'div'> {
  count: number
}

export function FiguresStripPlaceholder({ count, className, ...rest }: FiguresStripPlaceholderProps) {
  const { row, cells } = layoutStyles(count)
  const bar = 'max-w-full animate-pulse rounded-sm bg-press motion-reduce:animate-none'
  return (
    <div
      {...rest}
      aria-hidden="true"
      data-strip-placeholder=""
      className={joinClasses('@container overflow-hidden rounded-lg [border:var(--card-border)]', className)}
    >
      <div style={row} className={ROW}>
        {cells.map((style, at) => (
          // oxlint-disable-next-line react/no-array-index-key -- placeholders have no identity but their index
          <div key={at} style={style} className={joinClasses(CELL, CONTENT, 'gap-1.5 bg-surface-sunken')}>
            <span className={joinClasses(bar, 'h-3 w-20')} />
            <span className={joinClasses(bar, 'h-6 w-24')} />
          </div>
        ))}
      </div>
    </div>
  )
}

export interface ListFiguresProps extends Omit<FiguresStripProps, 'figures'> {
  figures: (StripFigure | null | undefined | false)[]
}

/** A strip of totals under a list. */
export function ListFigures({ figures, label, className, ...rest }: ListFiguresProps) {
  const shown = figures.filter(figure => !!figure)
  if (shown.length === 0) return null
  return (
    <div
      {...rest}
      data-list-figures=""
      className={joinClasses('@container overflow-hidden rounded-b-lg border border-t-0', className)}
    >
      <FiguresStrip figures={shown} label={label} className="rounded-none! border-0!" />
    </div>
  )
}
