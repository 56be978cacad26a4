/** A value that a person has changed. */
export interface Edit<Value> {
  typed: Value
  /** What was stored, and on screen, when they began. */
  began: Value
  /** What saves have sent since then. If an answer is lost, nobody knows whether that is stored. */
  sent?: Value[]
  /** What somebody else has stored since. The person has been told, so the next save may replace it. */
  told?: Value
}

/**
 * What a person has changed in a record, and nothing else: the rest follows what is stored. A list whose entries
 * change one by one is such a record too, with a member for each entry.
 */
export type Edits<T> = { readonly [Name in keyof T]?: Edit<T[Name]> }

export type IsSame<T> = (a: T[keyof T], b: T[keyof T]) => boolean

/** What is stored by now, with a person's edits over it. */
export interface Merged<T> {
  /** What the person sees, and what a save sends. */
  record: T
  edits: Edits<T>
  isEdited: boolean
  /** An edit has been sent, and is not stored as far as anyone knows. */
  isSent: boolean
  /** Somebody else has changed an edited value too. A save would replace theirs: unseen, or as the person was told. */
  clash: 'unseen' | 'told' | null
}

export const isEqual = (a: unknown, b: unknown): boolean => a === b || JSON.stringify(a) === JSON.stringify(b)

export function merge<T extends object>(stored: T, edits: Edits<T>, isSame: IsSame<T> = isEqual): Merged<T> {
  const now = changeEach(edits, (edit, name) => over(stored[name], edit, isSame))
  const each = entriesOf(now)
  const isEdit = ({ typed, began }: Edit<T[keyof T]>) => !isSame(typed, began)
  const isUnseen = each.some(
    ([name, edit]) => !isSame(edit.began, stored[name]) && !('told' in edit && isSame(edit.told!, stored[name])),
  )
  return {
    record: { ...stored, ...Object.fromEntries(each.map(([name, { typed }]) => [name, typed])) },
    edits: now,
    isEdited: each.some(([, edit]) => isEdit(edit)),
    isSent: each.some(([, edit]) => isEdit(edit) && edit.sent),
    clash: isUnseen ? 'unseen' : each.some(([, edit]) => 'told' in edit) ? 'told' : null,
  }
}

function over<T>(stored: T[keyof T], edit: Edit<T[keyof T]>, isSame: IsSame<T>): Edit<T[keyof T]> {
  const { typed, began } = edit
  if (isSame(began, stored)) return edit
  if ([typed, ...(edit.sent ?? [])].some(own => isSame(own, stored))) return { typed, began: stored }
  return isSame(typed, began) ? { typed: stored, began: stored } : edit
}

/** The person changes what they see. */
export const editsWith = <T extends object>({ record, edits }: Merged<T>, change: Partial<T>): Edits<T> => ({
  ...edits,
  ...Object.fromEntries(
    (Object.keys(change) as (string & keyof T)[]).map(name => [
      name,
      { began: record[name], ...edits[name], typed: change[name] },
    ]),
  ),
})

/** A save begins. */
export const editsAsSent = <T extends object>(edits: Edits<T>): Edits<T> =>
  changeEach(edits, edit => ({ ...edit, sent: [...(edit.sent ?? []), edit.typed] }))

/** The save has succeeded. More may have been typed while it ran. */
export const editsAfterSave = <T extends object>(edits: Edits<T>): Edits<T> =>
  changeEach(edits, edit => (edit.sent ? { typed: edit.typed, began: edit.sent.at(-1)! } : edit))

/** The person is told of a clash with what is stored by now. */
export const editsAsTold = <T extends object>(edits: Edits<T>, stored: T, isSame: IsSame<T> = isEqual): Edits<T> =>
  changeEach(edits, (edit, name) => (isSame(edit.began, stored[name]) ? edit : { ...edit, told: stored[name] }))

const entriesOf = <T extends object>(edits: Edits<T>) => Object.entries(edits) as [string & keyof T, Edit<T[keyof T]>][]

const changeEach = <T extends object>(
  edits: Edits<T>,
  change: (edit: Edit<T[keyof T]>, name: keyof T) => Edit<T[keyof T]>,
): Edits<T> => Object.fromEntries(entriesOf(edits).map(([name, edit]) => [name, change(edit, name)])) as Edits<T>
