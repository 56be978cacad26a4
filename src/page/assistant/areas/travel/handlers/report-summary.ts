// The server leaves null where the person may not see a figure. Neither answer may pass that off as zero.

import type { ShownValue } from '../../../model/handler'
import { moneyOf, moneyText } from '../../../model/money'
import { DASH, readNumber, readRecords, readTrimmed, type Row } from '../../../model/readers'

function perCurrency(rows: readonly Row[], field: string): ShownValue {
  if (rows.length === 0) return DASH
  if (rows.some(row => typeof row[field] !== 'number')) return { word: 'ai.answer.value.notYours' }
  return { names: rows.map(row => moneyText(moneyOf(row, field))) }
}

export function travelReportAnswer(summary: unknown) {
  const rows = readRecords(summary, 'byCurrency')
  const dayAt = (field: string) => (readTrimmed(summary, field) ? { date: readTrimmed(summary, field) } : DASH)
  return {
    from: dayAt('from'),
    to: dayAt('to'),
    files: readNumber(summary, 'files'),
    sold: perCurrency(rows, 'sold'),
    profit: perCurrency(rows, 'profit'),
  }
}

const currencyForAgent = ({ currency, precision, files, sold, profit, marginBp }: Row) => ({
  currency,
  precision,
  confirmedFiles: files,
  soldAmount: sold,
  profitAmount: profit,
  marginBp,
  ...(sold === null && { soldNotShown: 'withheld: this person may not see Travel money' }),
  ...(profit === null && { profitNotShown: 'withheld: this person may not see Travel cost and profit' }),
})

export const travelReportForAgent = (summary: unknown) => ({
  bookedFrom: readTrimmed(summary, 'from'),
  bookedTo: readTrimmed(summary, 'to'),
  confirmedFiles: readNumber(summary, 'files'),
  byCurrency: readRecords(summary, 'byCurrency').map(currencyForAgent),
})
