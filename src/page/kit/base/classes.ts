/** What `hasClassLike` looks for before a control adds a default of its own. */
export const SETS_HEIGHT = /^h-/
export const SETS_WIDTH = /^w-/
export const SETS_MIN_WIDTH = /^min-w-/
export const SETS_PADDING = /^p[x]?-/

const LAYOUT_CLASS =
  /^-?(?:m[xytbse]?-|w-|min-w-|max-w-|basis-|grow|shrink|flex-(?:1|auto|initial|none|\[)|self-|justify-self-|col-|row-|order-|hidden$|block$|inline-block$)/

export function joinClasses(...parts: (string | false | 0 | null | undefined)[]): string {
  return parts.filter(Boolean).join(' ')
}

function classesOf(list: string | undefined): string[] {
  return (list ?? '').split(/\s+/).filter(Boolean)
}

/** Splits a caller's classes between a control's wrapper (layout) and the control itself (appearance). */
export function splitLayoutClasses(list: string | undefined): { box: string; control: string } {
  const box: string[] = []
  const control: string[] = []
  for (const name of classesOf(list)) {
    const base = name.slice(name.lastIndexOf(':') + 1).replace(/^!/, '')
    if (!LAYOUT_CLASS.test(base)) control.push(name)
    // A box with automatic width would stretch; the caller means "as wide as the content".
    else box.push(base === 'w-auto' ? name.replace(/w-auto$/, 'w-fit') : name)
  }
  return { box: box.join(' '), control: control.join(' ') }
}

/** Whether the list sets a property at every size and in every state; a class behind a prefix does not. */
export function hasClassLike(list: string | undefined, pattern: RegExp): boolean {
  return classesOf(list).some(name => !name.includes(':') && pattern.test(name.replace(/^!/, '')))
}
