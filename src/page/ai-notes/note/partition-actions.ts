import type { MenuItem } from '../../kit'

export interface DrawerAction extends MenuItem {
  loading?: boolean
}

/** A falsy entry is an action that is not offered. */
type Entries = (DrawerAction | false | null | undefined)[]

export interface DrawerActions {
  primary?: Entries
  secondary?: Entries
  destructive?: Entries
}

const FOOTER_PRIMARY = 2
const FOOTER_DESTRUCTIVE = 1

const offered = (entries: Entries = []) => entries.filter(entry => !!entry)

/** Which actions get a button in a drawer's footer, and which go to its menu, dangerous ones last. */
export function partitionActions(primary?: Entries, secondary?: Entries, destructive?: Entries) {
  const main = offered(primary)
  const dangerous = offered(destructive).map(action => Object.assign({}, action, { danger: true }))
  const rest = [...main.slice(FOOTER_PRIMARY), ...offered(secondary), ...dangerous.slice(FOOTER_DESTRUCTIVE)]
  return {
    footer: main.slice(0, FOOTER_PRIMARY),
    danger: dangerous[0],
    menu: [...rest.filter(({ danger }) => !danger), ...rest.filter(({ danger }) => danger)],
  }
}
