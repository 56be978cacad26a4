/*
 * Builds slot values at full confidence for tests; a period given a single date starts and ends on
 * it.
 */
import type { SlotValue } from '../model/slots'

export const slot = (type: SlotValue['type'], value: unknown, text = ''): SlotValue => ({
  type,
  text,
  value,
  confidence: 1,
})

export const words = (text: string) => slot('text', text, text)

export const code = (text: string) => slot('record', { code: text }, text)

export const period = (from: string, to = from) => slot('date_range', { from, to })
