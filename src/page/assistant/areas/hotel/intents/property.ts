import { defineIntents } from '../../../model/define-intents'
import { QUANTITY_SLOT } from '../../../model/slots'
import { HOTEL_PROPERTY_EXAMPLES } from '../examples/property'

export const HOTEL_PROPERTY = defineIntents('hotel', HOTEL_PROPERTY_EXAMPLES, {
  'hotel.stock.recordUse': {
    category: 'operations',
    kind: 'action',
    permission: 'hotel.stock.update',
    alsoRequires: ['materials.items.read', 'hotel.rooms.read', 'hotel.fnb.read'],
    risk: 'sensitive',
    navKey: 'housekeeping',
    requiredSlots: [QUANTITY_SLOT],
  },
  'hotel.outlets.setHours': {
    category: 'operations',
    kind: 'action',
    permission: 'hotel.fnb.update',
    risk: 'write',
    navKey: 'outlets',
  },
  'hotel.outlets.openNow': {
    category: 'operations',
    kind: 'summarize',
    permission: 'hotel.fnb.read',
    navKey: 'outlets',
  },
  'hotel.roomTypes.create': {
    category: 'rooms',
    kind: 'action',
    permission: 'hotel.rooms.create',
    risk: 'sensitive',
    navKey: 'room-types',
  },
  'hotel.rooms.create': {
    category: 'rooms',
    kind: 'action',
    permission: 'hotel.rooms.create',
    risk: 'sensitive',
    navKey: 'room-list',
  },
  'hotel.ratePlans.create': {
    category: 'reservations',
    kind: 'action',
    permission: 'hotel.rates.create',
    risk: 'sensitive',
    navKey: 'rates',
  },
  'hotel.housekeeping.addTask': {
    category: 'housekeeping',
    kind: 'action',
    permission: 'hotel.housekeeping.create',
    risk: 'sensitive',
    navKey: 'housekeeping',
  },
})
