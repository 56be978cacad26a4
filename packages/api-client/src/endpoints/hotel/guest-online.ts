/*
 * Joins three areas under one key: the online booking page with its requests, calendar feeds and
 * imports, and messages to guests. The hotel's side changes settings and answers requests, while
 * the nested `public` group reads the page, asks for availability and sends the requests in.
 * Actions that need no data mostly post an empty object. Apart from the request list, filters go
 * to the transport without passing through `toQuery`.
 */
import type { Query, Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function hotelGuestOnlineEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    /** The online booking page, its requests, calendar feeds and guest messages. */
    guestOnline: {
      settings: () => get('/hotel/online/settings'),
      saveSettings: (body: object) => post('/hotel/online/settings', body),
      // The offer is stored per room type, so the room type's id stands in for an offer id.
      saveOffer: (roomTypeId: Id, body: object) => post(path`/hotel/online/room-types/${roomTypeId}`, body),
      requests: (request: object = {}) => get('/hotel/online/requests', toQuery(request)),
      confirmRequest: (requestId: Id, body: object) =>
        post(path`/hotel/online/requests/${requestId}/confirmation`, body),
      // A missing or empty reason gives the body `{}`, so the key is never sent empty.
      declineRequest: (requestId: Id, reason?: string) =>
        post(path`/hotel/online/requests/${requestId}/decline`, reason ? { reason } : {}),

      calendarSync: () => get('/hotel/calendar-sync'),
      createFeed: (body: object) => post('/hotel/calendar-sync/feeds', body),
      // Feeds are revoked and imports removed, each by a POST on its own route, so the two kinds
      // of id must not be mixed up.
      revokeFeed: (feedId: Id) => post(path`/hotel/calendar-sync/feeds/${feedId}/revoke`, {}),
      createImport: (body: object) => post('/hotel/calendar-sync/imports', body),
      // Asks for one import to be fetched now, by its id; the caller reads `calendarSync` to see
      // the calendars.
      fetchImport: (importId: Id) => post(path`/hotel/calendar-sync/imports/${importId}/fetch`, {}),
      removeImport: (importId: Id) => post(path`/hotel/calendar-sync/imports/${importId}/remove`, {}),

      messageTexts: () => get('/hotel/guest-messages/texts'),
      saveMessageText: (body: object) => post('/hotel/guest-messages/texts', body),
      messages: (reservationId: Id, locale?: string) =>
        get(path`/hotel/guest-messages/reservations/${reservationId}`, { locale }),
      // The query is handed over as it is, so it must already be in the transport's `Query` form.
      previewMessage: (reservationId: Id, query?: Query) =>
        get(path`/hotel/guest-messages/reservations/${reservationId}/preview`, query),
      sendMessage: (reservationId: Id, body: object) =>
        post(path`/hotel/guest-messages/reservations/${reservationId}/send`, body),
      arrivals: (query?: Query) => get('/hotel/guest-messages/arrivals', query),
      // Covers arrivals as a group, where `sendMessage` is tied to one reservation.
      sendArrivals: (body: object) => post('/hotel/guest-messages/arrivals/send', body),
      // Consent is kept per guest, not per reservation, and the source is recorded with it.
      // Withdrawing needs no source.
      recordConsent: (guestId: Id, source: string) =>
        post(path`/hotel/guest-messages/guests/${guestId}/consent`, { source }),
      withdrawConsent: (guestId: Id) => post(path`/hotel/guest-messages/guests/${guestId}/consent/withdraw`, {}),
      /** Sent with the token of whoever is signed in, unlike most public pages. */
      public: {
        page: () => get('/public/hotel'),
        // A read in effect, but sent as a POST, so the search goes in the body and not in the
        // address.
        availability: (body: object) => post('/public/hotel/availability', body),
        request: (body: object) => post('/public/hotel/requests', body),
        // Returns the thumbnail unless another size is named; the size goes in the query and the
        // binary option in the third slot.
        picture: (pictureId: Id, size = 'thumb') =>
          get<Blob>(path`/public/hotel/pictures/${pictureId}`, { size }, { binary: true }),
      },
    },
  }
}
