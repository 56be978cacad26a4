/*
 * Plans a message to tomorrow's arrivals: it reads the list, keeps the reachable guests, and
 * returns the call's args with a preview.
 */
import { dayPlusDays, todayOf } from '../../../model/days'
import type { PlanHandler } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { isTrue, readItems, readString } from '../../../model/readers'
import { firstNames } from '../../../model/rows'

/** Sends the pre-arrival message to those of tomorrow's guests whom it can reach. */
export const messageArrivals: PlanHandler = {
  kind: 'plan',
  call: 'hotel.guestOnline.sendArrivals',
  reads: ['hotel.guestOnline.arrivals'],
  nothingKey: 'ai.write.hotelArrivals.none',
  async plan(_, context) {
    const tomorrow = { date: dayPlusDays(todayOf(context), 1), kind: 'pre_arrival' }
    // The same date and kind go into the read and the send, so both concern one day and one
    // message.
    const arrivals = readItems(await context.read('hotel.guestOnline.arrivals', tomorrow))
    const guests = arrivals.filter(guest => isTrue(guest, 'willSend') && readString(guest, 'reservationId'))
    if (guests.length === 0) return null
    // With 12 arrivals and 7 reachable, the preview says 7 of 12 and 7 ids are sent.
    return {
      args: [{ ...tomorrow, reservationIds: guests.map(guest => readString(guest, 'reservationId')) }],
      preview: previewRows({
        startsOn: { date: tomorrow.date },
        listedOf: { listed: guests.length, of: arrivals.length },
        name: firstNames(guests.map(guest => readString(guest, 'guestName'))).names.join(', '),
      }),
    }
  },
}
