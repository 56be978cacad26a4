import { wholeCharacters } from '@velto/core/cut-text'
import { writeOrChoices } from '../../../model/choices'
import { todayOf } from '../../../model/days'
import type { Choice, HandlerContext, PlanHandler, PlannedWrite } from '../../../model/handler'
import { previewRows, repeatedRows } from '../../../model/preview'
import { isTrue, readArray, readId, readItems, readString } from '../../../model/readers'
import { namedInSentence } from './named-drivers'

const driverOf = (item: unknown) => readString(item, 'driver.name')

const isId = (id: unknown): id is string => typeof id === 'string' && id !== ''

async function suggestedOrder(item: unknown, context: HandlerContext): Promise<Choice<PlannedWrite> | null> {
  const routeId = readString(item, 'route.id')
  const stops = readArray(item, 'route.stops')
  if (!routeId || stops.length < 2) return null
  const stopIds = readArray(await context.read('logistics.planning.suggestedOrder', routeId), 'stopIds')
  if (stopIds.length !== stops.length || !stopIds.every(isId)) return null

  const places = new Map(stops.map(stop => [readId(stop), readString(stop, 'place')]))
  const lines = stopIds.map((id, index) => `${index + 1}. ${wholeCharacters(places.get(id) || id, 60)}`)
  const code = readString(item, 'route.code')
  return {
    label: `${code} · ${driverOf(item)}`,
    args: [routeId, stopIds],
    preview: [...previewRows({ document: code, employee: driverOf(item) }), ...repeatedRows('name', lines)],
  }
}

/** Puts the stops of a driver's route of today in the order that the server suggests. */
export const orderStops: PlanHandler = {
  kind: 'plan',
  call: 'logistics.planning.order',
  reads: ['logistics.dispatch.board', 'logistics.planning.suggestedOrder'],
  nothingKey: 'ai.write.routePlan.none',
  async plan(slots, context) {
    const board = readItems(await context.read('logistics.dispatch.board', { serviceDate: todayOf(context) }))
    const unreleased = board.filter(item => !isTrue(item, 'route.released'))
    const named = namedInSentence(unreleased, slots, context.sentence, driverOf)
    return writeOrChoices(await Promise.all(named.map(item => suggestedOrder(item, context))))
  },
}
