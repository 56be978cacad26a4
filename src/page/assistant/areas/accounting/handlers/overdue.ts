/*
 * Turns an ageing report into its overdue rows and a short answer with a count, an amount and the
 * largest documents. The questions on receivables and on payables both use `overdueAnswer`.
 */
import { moneyOf } from '../../../model/money'
import { readArray, readId, readNumber, readNumberAt, readString } from '../../../model/readers'
import { firstNames, largestFirst, sumOf } from '../../../model/rows'

export interface OverdueRow {
  readonly id: string
  readonly number: string
  readonly partyId: string
  readonly daysOverdue: number
  readonly outstandingMinor: number
  readonly currency: string
  readonly precision: number
}

function overdueRow(row: unknown): OverdueRow {
  // `amount` is taken out to be stored as `outstandingMinor`; what remains in `unit` supplies the
  // currency and precision.
  const { amount, ...unit } = moneyOf(row, 'outstandingMinor')
  return {
    id: readId(row),
    number: readString(row, 'number'),
    partyId: readString(row, 'partyId'),
    daysOverdue: readNumber(row, 'daysOverdue'),
    outstandingMinor: amount,
    ...unit,
  }
}

/** A bucket lists only its first rows, so `of` may be more than `listed`. */
export function overdueAgeingRows(report: unknown) {
  const buckets = readArray(report, 'buckets').map(bucket => {
    const rows = readArray(bucket, 'rows')
      .map(overdueRow)
      .filter(row => row.daysOverdue > 0 && row.outstandingMinor > 0)
    // A bucket's own count is trusted only if at least one of its rows is late. A bucket with 5
    // late rows and a count of 12 adds 12, while one with a count of 8 and no late rows adds 0.
    return { rows, count: rows.length > 0 ? (readNumberAt(bucket, 'count') ?? rows.length) : 0 }
  })
  const rows = buckets.flatMap(bucket => bucket.rows)
  return { rows, listed: rows.length, of: Math.max(sumOf(buckets, 'count'), rows.length) }
}

export function overdueAnswer(report: unknown) {
  const { rows, of } = overdueAgeingRows(report)
  // The amount is summed from bucket totals, since the rows are only the first of each bucket. The
  // `current` bucket isn't late and stays out.
  const lateBuckets = readArray(report, 'buckets').filter(bucket => readString(bucket, 'bucket') !== 'current')
  const total = { ...moneyOf(report), amount: sumOf(lateBuckets, 'totalMinor') }
  return {
    count: of,
    amount: total.currency ? total : null,
    top: firstNames(largestFirst(rows, row => row.outstandingMinor).map(row => row.number)),
  }
}
