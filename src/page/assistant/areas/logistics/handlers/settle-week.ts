import { addDays, startOfWeek } from '../../../../dates'
import { writeOrChoices } from '../../../model/choices'
import { todayOf } from '../../../model/days'
import type { Choice, HandlerContext, PlanHandler, PlannedWrite } from '../../../model/handler'
import { moneyOf } from '../../../model/money'
import { previewRows } from '../../../model/preview'
import { readId, readItems, readNumber, readString } from '../../../model/readers'
import type { Period } from '../../../model/slot-readers'
import { namedInSentence } from './named-drivers'

const nameOf = (driver: unknown) => readString(driver, 'name')

function previousWeek(today: string): Period {
  const monday = startOfWeek(today, 1)
  return { from: addDays(monday, -7), to: addDays(monday, -1) }
}

async function settlementOf(
  driver: unknown,
  week: Period,
  context: HandlerContext,
): Promise<Choice<PlannedWrite> | null> {
  const driverId = readId(driver)
  if (!driverId) return null
  const figures = await context.read('logistics.settlements.preview', { driverId, ...week })
  const cash = moneyOf(figures, 'codCollectedMinor')
  const deliveries = readNumber(figures, 'deliveries')
  const isSettled = readString(figures, 'overlaps') !== ''
  if (isSettled || (deliveries === 0 && cash.amount === 0)) return null
  return {
    label: nameOf(driver),
    args: [{ driverId, ...week, codHandedInMinor: cash.amount }],
    preview: previewRows({
      employee: nameOf(driver),
      startsOn: { date: week.from },
      endsOn: { date: week.to },
      outcome: deliveries,
      amount: moneyOf(figures, 'earningsMinor'),
      outstanding: cash,
    }),
  }
}

/** Settles a driver's last week, with all the cash collected handed in. */
export const settleWeek: PlanHandler = {
  kind: 'plan',
  call: 'logistics.settlements.create',
  reads: ['logistics.drivers.list', 'logistics.settlements.preview'],
  nothingKey: 'ai.write.settleDriver.none',
  async plan(slots, context) {
    const drivers = readItems(await context.read('logistics.drivers.list'))
    const named = namedInSentence(drivers, slots, context.sentence, nameOf)
    const week = previousWeek(todayOf(context))
    return writeOrChoices(await Promise.all(named.map(driver => settlementOf(driver, week, context))))
  },
}
