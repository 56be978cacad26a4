// Each reader looks at the first slot of its type only, even when that one is malformed.

import { todayOf } from './days'
import type { ArgsContext } from './handler'
import { textOrNull } from './readers'
import type { SlotValue } from './slots'

export type Slots = readonly SlotValue[]

export interface Period {
  readonly from: string
  readonly to: string
}

/**
 * The order of the slots matters: of two with the same type, the later one is never seen.
 */
export const slotOf = (slots: Slots, type: SlotValue['type']): SlotValue | undefined =>
  slots.find(slot => slot.type === type)

/**
 * Turns the null of `textOrNull` into undefined. An empty text stays a text.
 */
const textIn = (slot: SlotValue | undefined, key: string) => textOrNull(slot?.value, key) ?? undefined

export const textSlot = (slots: Slots): string => slotOf(slots, 'text')?.text.trim() ?? ''

/**
 * The code in the slot's value wins over the words that filled it, even when that code is empty;
 * the words serve only where `code` is no text.
 */
export function recordCode(slots: Slots): string {
  const slot = slotOf(slots, 'record')
  return textIn(slot, 'code') ?? slot?.text.trim() ?? ''
}

export const periodStart = (slots: Slots): string | undefined => textIn(slotOf(slots, 'date_range'), 'from')

/**
 * Both ends must be texts, or there is no period. Their order and format are not checked.
 */
export function periodSlot(slots: Slots): Period | undefined {
  const from = periodStart(slots)
  const to = textIn(slotOf(slots, 'date_range'), 'to')
  return from === undefined || to === undefined ? undefined : { from, to }
}

/**
 * A malformed `date_range` gives today as well, just like an absent one.
 */
export function periodOrToday(slots: Slots, context?: ArgsContext): Period {
  const today = todayOf(context)
  return periodSlot(slots) ?? { from: today, to: today }
}

/**
 * Only an absent slot gives the month so far: on 2025-03-12 that is 2025-03-01 to 2025-03-12. A
 * malformed one gives today alone.
 */
export function periodOrMonthToDate(slots: Slots, context?: ArgsContext): Period {
  if (slotOf(slots, 'date_range')) return periodOrToday(slots, context)
  const today = todayOf(context)
  return { from: `${today.slice(0, 7)}-01`, to: today }
}

/** To spread into a query. */
export function searchIfAny(slots: Slots): { search?: string } {
  const search = textSlot(slots)
  return search ? { search } : {}
}

/** Without a period it is empty, and the server's own default holds. */
export const slotPeriod = (slots: Slots): Partial<Period> => periodSlot(slots) ?? {}

/**
 * Zero is a valid answer, so callers must compare with null and not test for truth.
 */
export function numberSlot(slots: Slots, type: 'quantity' | 'percent'): number | null {
  const value = slotOf(slots, type)?.value
  return typeof value === 'number' && Number.isFinite(value) ? value : null
}
