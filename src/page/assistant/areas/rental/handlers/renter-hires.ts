/*
 * Finds the named renter, then lists the bookings filtered by that renter's id.
 */
import { recordViewLookup } from '../../../words/find-records'

export const renterHires = recordViewLookup({
  find: { call: 'rental.renters.list', rows: ['renters'] },
  read: { call: 'rental.bookings.list', args: renterId => [{ renterId }], rows: ['bookings'] },
})
