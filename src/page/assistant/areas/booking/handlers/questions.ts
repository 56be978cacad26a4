/*
 * Maps each booking question to the read call that answers it and to the arguments that call gets.
 * Lists take a period, summaries take no arguments and pick their values out of the result, and
 * screens just name their list call.
 */
import { callHandler, countsAt, listHandler, noArgs } from '../../../model/builders'
import { dayPlusDays, todayOf } from '../../../model/days'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import { periodOrToday } from '../../../model/slot-readers'
import type { BOOKING } from '../intents'
import { dayPlanAnswer } from './answers'

/**
 * The week runs from today to today plus 7: asked on 2 March, it reads 2 March to 9 March. Its
 * call is 'booking.events.list', not one named after the intent.
 */
export const BOOKING_QUESTIONS = {
  'booking.appointments.list': listHandler('booking.appointments.list', (slots, context) => [
    periodOrToday(slots, context),
  ]),
  'booking.calendar.week': listHandler('booking.events.list', (_, context) => [
    { from: todayOf(context), to: dayPlusDays(todayOf(context), 7) },
  ]),
  'booking.today.summary': callHandler(
    'booking.dashboard.summary',
    noArgs,
    countsAt({
      today: 'today.total',
      confirmed: 'today.confirmed',
      unconfirmed: 'unconfirmedToday',
      next7: 'next7Days.total',
    }),
  ),
  'booking.day.plan': callHandler('booking.dashboard.day', noArgs, dayPlanAnswer),

  'booking.screen.services': screenHandler('booking.services.list'),
  'booking.screen.resources': screenHandler('booking.resources.list'),
  'booking.screen.customers': screenHandler('booking.customers.list'),
} satisfies SomeHandlersOf<typeof BOOKING>
