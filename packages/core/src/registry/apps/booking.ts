/*
 * Describes the booking app's menu as plain data, which the registry lists under its key. Entries
 * sharing a permission appear together for whoever holds it.
 */
import type { AppRecord } from '../app-record'

/**
 * Order matters for people without `booking.dashboard.read`: with `booking.appointments.read`
 * alone they land on `appointments`, which comes before `calendar`. `booking-page` asks for an
 * update permission, so read access does not open it.
 */
export const BOOKING: AppRecord = {
  key: 'booking',
  slug: 'booking',
  accent: '#1D4ED8',
  icon: 'calendar-check',
  nav: [
    {
      navKey: 'dashboard',
      icon: 'layout-dashboard',
      permission: 'booking.dashboard.read',
      group: 'overview',
      home: true,
      mobile: true,
    },
    {
      navKey: 'appointments',
      icon: 'calendar-clock',
      permission: 'booking.appointments.read',
      group: 'work',
      mobile: true,
    },
    { navKey: 'calendar', icon: 'calendar-days', permission: 'booking.appointments.read', group: 'work' },
    { navKey: 'booking-page', icon: 'globe', permission: 'booking.page.update', group: 'work' },
    { navKey: 'services', icon: 'concierge-bell', permission: 'booking.services.read', group: 'work' },
    { navKey: 'availability', icon: 'calendar-range', permission: 'booking.availability.read', group: 'work' },
    { navKey: 'resources', icon: 'boxes', permission: 'booking.availability.read', group: 'work' },
    { navKey: 'customers', icon: 'users', permission: 'booking.customers.read', group: 'relations', mobile: true },
  ],
}
