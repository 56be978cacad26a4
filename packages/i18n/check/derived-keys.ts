/** Keys that data names. They are read from that data, so that a new row without its texts fails the check. */

/** A screen may show these at any moment: they belong to the first chunk. */
export const DERIVED_SHOWN_KEYS: string[] = []

/** These may lie in either chunk. */
export const DERIVED_CARRIED_KEYS: string[] = []
