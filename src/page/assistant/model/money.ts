import type { Money } from './handler'
import { DASH, readNumber, readNumberAt, readString, textOrNull } from './readers'

/** Number formats throw on any other count of decimals: a money text is `DASH` then. */
export const isPrecision = (precision: number): boolean =>
  Number.isInteger(precision) && precision >= 0 && precision <= 20

export const precisionOf = (record: unknown, path = 'precision'): number => readNumberAt(record, path) ?? 2

/** The amount at `path`, 0 when missing, in the currency and precision that stand beside it. */
export const moneyOf = (record: unknown, path = 'amount'): Money => ({
  amount: readNumber(record, path),
  currency: readString(record, 'currency'),
  precision: precisionOf(record),
})

export const isMoney = (value: unknown): boolean =>
  readNumberAt(value, 'amount') !== null && textOrNull(value, 'currency') !== null

/** Such as "EUR 1,234.56", in every language. What is not money is a dash: `moneyOf` makes it a zero instead. */
export function moneyText(value: unknown): string {
  const { amount, currency, precision } = moneyOf(value)
  if (!isMoney(value) || !isPrecision(precision)) return DASH
  const decimals = { minimumFractionDigits: precision, maximumFractionDigits: precision }
  return `${currency} ${(amount / 10 ** precision).toLocaleString('en-US', decimals)}`
}
