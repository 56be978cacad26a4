import type { AppRecord } from '../app-record'

export const RENTAL: AppRecord = {
  key: 'rental',
  slug: 'rental',
  accent: '#5B6A12',
  icon: 'car-front',
  nav: [
    {
      navKey: 'dashboard',
      icon: 'layout-dashboard',
      permission: 'rental.bookings.read',
      group: 'overview',
      home: true,
    },
    { navKey: 'fleet', icon: 'car', permission: 'rental.assets.read', group: 'fleet' },
    { navKey: 'calendar', icon: 'calendar-days', permission: 'rental.calendar.read', group: 'fleet' },
    { navKey: 'bookings', icon: 'calendar-check', permission: 'rental.bookings.read', group: 'operations' },
    { navKey: 'renters', icon: 'users', permission: 'rental.renters.read', group: 'relations' },
    { navKey: 'charges', icon: 'circle-dollar-sign', permission: 'rental.folios.read', group: 'finance' },
    { navKey: 'catalogue', icon: 'book-open', permission: 'rental.catalogue.read', group: 'catalogue' },
  ],
}
