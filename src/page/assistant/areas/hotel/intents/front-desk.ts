import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT } from '../../../model/slots'
import { HOTEL_FRONT_DESK_EXAMPLES } from '../examples/front-desk'

export const HOTEL_FRONT_DESK = defineIntents('hotel', HOTEL_FRONT_DESK_EXAMPLES, {
  'hotel.frontdesk.today': {
    category: 'operations',
    kind: 'summarize',
    permission: 'hotel.frontdesk.read',
    navKey: 'frontdesk',
    answerTemplateKey: 'ai.answer.hotel.frontdesk.todayStays',
  },
  'hotel.inhouse.list': {
    category: 'reservations',
    kind: 'query_list',
    permission: 'hotel.frontdesk.read',
    navKey: 'in-house',
  },
  'hotel.guests.register': {
    category: 'reservations',
    kind: 'action',
    permission: 'hotel.frontdesk.update',
    risk: 'write',
    navKey: 'guest-checkin',
  },
  'hotel.takings.byCurrency': {
    category: 'finance',
    kind: 'summarize',
    permission: 'hotel.financial.read',
    navKey: 'financial',
    optionalSlots: [PERIOD_SLOT],
  },
  'hotel.deskCurrencies.rates': {
    category: 'finance',
    kind: 'summarize',
    permission: 'hotel.payments.record',
    navKey: 'financial',
  },
  'hotel.wakeUp.schedule': {
    category: 'operations',
    kind: 'action',
    permission: 'hotel.frontdesk.update',
    risk: 'write',
    navKey: 'wake-up-calls',
  },
  'hotel.wakeUp.tonight': {
    category: 'operations',
    kind: 'summarize',
    permission: 'hotel.frontdesk.read',
    navKey: 'wake-up-calls',
  },
  'hotel.occupancy.summary': {
    category: 'reporting',
    kind: 'summarize',
    permission: 'hotel.dashboard.read',
    navKey: 'dashboard',
    optionalSlots: [PERIOD_SLOT],
    answerTemplateKey: 'ai.answer.hotel.occupancy.night',
  },
})
