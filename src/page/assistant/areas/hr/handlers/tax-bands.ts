import { isRecord } from '@velto/api-client/json'
import { isPrecision, precisionOf } from '../../../model/money'
import { DASH, isTrue, readAt, readNumber, readNumberAt, readString } from '../../../model/readers'

/** Such as "0–5000: 0% · 5000–15000: 10% · 15000+: 20%". The table's bounds lie above the tax-free deduction. */
function taxBandsText(table: unknown, precision: number): string {
  const bands = readAt(table, 'bands')
  if (!Array.isArray(bands) || !isPrecision(precision)) return DASH
  const major = (minor: number) => {
    const amount = minor / 10 ** precision
    return amount.toFixed(Number.isInteger(amount) ? 0 : precision)
  }
  const deduction = readNumber(table, 'annualDeductionMinor')
  const pieces = deduction > 0 ? [`0–${major(deduction)}: 0%`] : []
  let lower = deduction
  for (const band of bands) {
    const percent = readNumberAt(band, 'percent')
    if (percent === null) return DASH
    const upTo = readNumberAt(band, 'upToMinor')
    pieces.push(`${major(lower)}${upTo === null ? '+' : `–${major(upTo + deduction)}`}: ${percent}%`)
    if (upTo !== null) lower = upTo + deduction
  }
  return pieces.join(' · ') || DASH
}

function relationOf(tax: unknown): string {
  if (!isRecord(readAt(tax, 'official'))) return '?'
  return isTrue(tax, 'differs') ? '≠' : '='
}

export function taxBandsAnswer(rules: unknown) {
  const tax = readAt(rules, 'incomeTax')
  const precision = precisionOf(rules)
  const inForce = readAt(tax, 'inForce')
  const inUse = isRecord(inForce) && inForce.source !== 'pack' ? inForce : readAt(tax, 'pack')
  return {
    currency: readString(rules, 'currency'),
    inUse: isTrue(tax, 'bandsRequired') ? DASH : taxBandsText(inUse, precision),
    official: taxBandsText(readAt(tax, 'official'), precision),
    relation: relationOf(tax),
  }
}
