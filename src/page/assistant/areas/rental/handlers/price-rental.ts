/*
 * Prices a hire by finding the asset type in the catalogue, working out start and end, and asking
 * the server for a quote. It gives up with null as soon as the count, the type or the quote is
 * missing.
 */
import { isRecord } from '@velto/api-client/json'
import { lookUp } from '@velto/core'
import { DAY_MS } from '../../../../dates'
import type { LookupHandler } from '../../../model/handler'
import { moneyOf, precisionOf } from '../../../model/money'
import { readArray, readAt, readId, readNumberAt, readString } from '../../../model/readers'
import { numberSlot } from '../../../model/slot-readers'
import { codeWords, saysCode } from '../../../words/phrases'

const HOUR_MS = 3_600_000

/**
 * A month is taken as 30 days, whatever the calendar says.
 */
const RENTAL_PERIOD_MS = { hour: HOUR_MS, day: DAY_MS, week: 7 * DAY_MS, month: 30 * DAY_MS }

const RENTAL_PERIOD_KEYS = {
  hour: 'ai.write.rentalPeriod.hour',
  day: 'ai.write.rentalPeriod.day',
  week: 'ai.write.rentalPeriod.week',
  month: 'ai.write.rentalPeriod.month',
}

function assetTypeNamed(types: readonly unknown[], sentence = ''): unknown {
  // With a single type in the catalogue there is nothing to choose, so it need not be named.
  if (types.length === 1) return types[0]
  const said = new Set(codeWords(sentence, 2))
  const named = types.filter(type => {
    const code = readString(type, 'code')
    if (code.length >= 2 && saysCode(sentence, code)) return true
    const words = codeWords(readString(type, 'name'), 2)
    // Every word of the name must be said, with a plural `s` allowed: `trailers` matches
    // `trailer`.
    return words.length > 0 && words.every(word => said.has(word) || said.has(`${word}s`))
  })
  // Two matching types count as no match, so no price is guessed.
  return named.length === 1 ? named[0] : undefined
}

/**
 * `Date` rolls over month ends, so 31 March gives 1 April at ten, local time.
 */
const tomorrowAtTen = (now = new Date()) => new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1, 10)

/** What a hire of so many billing periods would cost from tomorrow morning. */
export const priceRental: LookupHandler = {
  kind: 'lookup',
  reads: ['rental.catalogue.list', 'rental.bookings.quote'],
  nothingKey: 'ai.write.rentalPrice.none',
  async lookup(slots, context) {
    // 2.7 becomes 2; a missing count becomes 0 and ends the lookup.
    const count = Math.floor(numberSlot(slots, 'quantity') ?? 0)
    if (count < 1) return null
    const type = assetTypeNamed(readArray(await context.read('rental.catalogue.list'), 'assetTypes'), context.sentence)
    if (!type) return null

    const unit = readString(type, 'billing_period')
    const start = tomorrowAtTen(context.now)
    // An unknown unit counts as days. Two weeks add 14 days.
    const end = new Date(start.getTime() + count * (lookUp(RENTAL_PERIOD_MS)(unit) ?? DAY_MS))
    // A huge count leaves the range of `Date`, and `toISOString` would then throw.
    if (Number.isNaN(end.getTime())) return null
    const hire = { assetTypeId: readId(type), startsAt: start.toISOString(), endsAt: end.toISOString() }
    const quote = readAt(await context.read('rental.bookings.quote', hire), 'quote')
    if (!isRecord(quote)) return null

    // The quote's unit comes first, then the catalogue's, then day.
    const periodKey = lookUp(RENTAL_PERIOD_KEYS)(readString(quote, 'periodUnit') || unit) ?? RENTAL_PERIOD_KEYS.day
    return {
      params: {
        type: readString(type, 'name'),
        count: readNumberAt(quote, 'periodCount') ?? count,
        period: context.text(periodKey, {}),
        total: { ...moneyOf(quote, 'total'), precision: precisionOf(quote, 'currencyPrecision') },
      },
    }
  },
}
