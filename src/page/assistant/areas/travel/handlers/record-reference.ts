import { readString } from '../../../model/readers'
import { slotOf, type Slots } from '../../../model/slot-readers'

export const QUOTE_REFERENCE = /\b[A-Z]{1,4}-?\d{2,}\b/
/** An advance's number is its docket's with a suffix, such as "D-1042-A1". */
export const DOCKET_REFERENCE = /\b[A-Z]{1,4}-?\d{2,}(?:-[A-Z]{1,3}\d+)?\b/

export function recordReference(slots: Slots, sentence: string | undefined, form: RegExp): string {
  const record = slotOf(slots, 'record')
  return readString(record?.value, 'code') || record?.text.trim() || form.exec(sentence ?? '')?.[0] || ''
}
