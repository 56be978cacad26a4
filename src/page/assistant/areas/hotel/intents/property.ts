/*
 * Describes requests about the property itself: stock use, outlet hours, room types, rooms, rate
 * plans and housekeeping tasks. The ids match the example sentences passed in beside them and the
 * handlers that carry them out.
 */
import { defineIntents } from '../../../model/define-intents'
import { QUANTITY_SLOT } from '../../../model/slots'
import { HOTEL_PROPERTY_EXAMPLES } from '../examples/property'

/**
 * Recording stock use needs three extra read permissions because its plan reads the materials,
 * room and outlet lists before it can propose anything. Its quantity slot is required, and the
 * plan still refuses a quantity of zero or less. The entries marked sensitive are stock use and
 * those filled in on a card. Setting outlet hours is only marked write, since it opens a screen
 * where the person saves. Room types and rooms share one create permission, so whoever may add one
 * may add the other.
 */
export const HOTEL_PROPERTY = defineIntents('hotel', HOTEL_PROPERTY_EXAMPLES, {
  'hotel.stock.recordUse': {
    category: 'operations',
    kind: 'action',
    description:
      'Record stockroom goods used in a room or an outlet. Shown first and always confirmed. Trigger on "used in room".',
    permission: 'hotel.stock.update',
    alsoRequires: ['materials.items.read', 'hotel.rooms.read', 'hotel.fnb.read'],
    risk: 'sensitive',
    navKey: 'housekeeping',
    requiredSlots: [QUANTITY_SLOT],
  },
  'hotel.outlets.setHours': {
    category: 'operations',
    kind: 'action',
    description:
      'Set an outlet\'s opening hours: opens the outlets screen. Nothing is saved until the person saves. Trigger on "change opening hours".',
    permission: 'hotel.fnb.update',
    risk: 'write',
    navKey: 'outlets',
  },
  'hotel.outlets.openNow': {
    category: 'operations',
    kind: 'summarize',
    description:
      'Which outlets are open at this moment, by their hours. Trigger on "what is open now", "is the restaurant open".',
    permission: 'hotel.fnb.read',
    navKey: 'outlets',
  },
  'hotel.roomTypes.create': {
    category: 'rooms',
    kind: 'action',
    description:
      'Add room types, one or many (code, name, sleeps), on a card that is saved when approved. Trigger on "add a room type".',
    permission: 'hotel.rooms.create',
    risk: 'sensitive',
    navKey: 'room-types',
  },
  'hotel.rooms.create': {
    category: 'rooms',
    kind: 'action',
    description:
      'Add rooms, one or a list (room number, room type, floor), on a card that is saved when approved. Trigger on "add rooms".',
    permission: 'hotel.rooms.create',
    risk: 'sensitive',
    navKey: 'room-list',
  },
  'hotel.ratePlans.create': {
    category: 'reservations',
    kind: 'action',
    description:
      "Add rate plans (name, code, room type, meal plan, first nightly rate in the property's currency) on a card that is saved when approved.",
    permission: 'hotel.rates.create',
    risk: 'sensitive',
    navKey: 'rates',
  },
  'hotel.housekeeping.addTask': {
    category: 'housekeeping',
    kind: 'action',
    description: 'Add housekeeping tasks (room, kind, priority, by when), one or a list, on a card.',
    permission: 'hotel.housekeeping.create',
    risk: 'sensitive',
    navKey: 'housekeeping',
  },
})
