/*
 * Defines the travel lookups that serve both a direct answer and an agent. On the direct path,
 * args builds the call from the slots and answerParams shapes its result; on the agent path, run
 * takes named arguments and reads through the context. The two paths may use different calls: a
 * direct question about a client reads the list, while the agent reads one client by id.
 */
import { isRecord } from '@velto/api-client/json'
import { wholeCharacters } from '@velto/core/cut-text'
import { argsPeriod, defineTools, type Tool, whenGiven } from '../../../agent/define-tools'
import type { Answer } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { resultItems } from '../../../model/lists'
import { isMoney, moneyText } from '../../../model/money'
import type { ReadKey } from '../../../model/read-keys'
import { DASH, readArray, readTrimmed, type Row } from '../../../model/readers'
import { firstNames, joinPieces, totalOr } from '../../../model/rows'
import { recordCode, slotPeriod, textSlot } from '../../../model/slot-readers'
import type { TRAVEL } from '../intents'
import { travelReportAnswer, travelReportForAgent } from './report-summary'

const TRAVEL_PAGE_SIZE = 10
/**
 * Both paths ask for this many rows, so an exact name beyond the fifth row is not found.
 */
const SUB_AGENCY_PAGE_SIZE = 5

const travelTotal = (result: unknown) => totalOr(result, resultItems(result))

/**
 * The limit of 80 applies to the joined name, not to each field.
 */
const travelNames = (rows: readonly unknown[], fields: readonly string[]) =>
  firstNames(rows.map(row => wholeCharacters(joinPieces(...fields.map(field => readTrimmed(row, field))), 80)))

const countAndNames =
  (fields: readonly string[]): Answer =>
  result => ({ total: travelTotal(result), top: travelNames(resultItems(result), fields) })

const ofFirstRow = (result: unknown, field: string) => readTrimmed(resultItems(result)[0], field) || DASH

/** `filtersOf` gives what an agent may narrow the search by. */
const searchTool = (call: ReadKey, nameFields: readonly string[], filtersOf?: (args: Row) => Row): Tool => ({
  call,
  args: slots => [{ search: textSlot(slots), pageSize: TRAVEL_PAGE_SIZE }],
  answerParams: countAndNames(nameFields),
  // pageSize comes after the filters, so a filter cannot change it.
  run: (args, context) =>
    context.read(call, whenGiven({ search: args.query, ...filtersOf?.(args), pageSize: TRAVEL_PAGE_SIZE })),
})

const nameOf = (row: unknown) => readTrimmed(row, 'name')

/**
 * Entries that are not money are dropped, and a list left empty shows the dash.
 */
const moneyListText = (list: readonly unknown[]) => joinPieces(...list.filter(isMoney).map(moneyText)) || DASH

function stillOwedAnswer(result: unknown) {
  const rows = resultItems(result)
  const owedBy = (row: unknown) => moneyListText(readArray(row, 'stillOwed'))
  // An empty list also lands here and gives a dash for both values. Several rows give one line,
  // with each amount behind its name.
  if (rows.length <= 1) return { name: nameOf(rows[0]) || DASH, owed: owedBy(rows[0]) }
  return {
    name: rows.map(nameOf).filter(Boolean).join(' / '),
    owed: rows.map(row => `${nameOf(row)}: ${owedBy(row)}`).join('; '),
  }
}

const subAgencyStatement: Tool = {
  call: 'travelSubAgents.subAgents.list',
  args: slots => [{ search: textSlot(slots), pageSize: SUB_AGENCY_PAGE_SIZE }],
  answerParams: stillOwedAnswer,
  reads: ['travelSubAgents.subAgents.list', 'travelSubAgents.subAgents.statement'],
  async run(args, context) {
    const search = readTrimmed(args, 'query')
    const list = await context.read('travelSubAgents.subAgents.list', { search, pageSize: SUB_AGENCY_PAGE_SIZE })
    const rows = resultItems(list)
    const exact = rows.filter(row => nameOf(row).toLowerCase() === search.toLowerCase())
    // One exact name wins over partial matches: "north" picks North out of North and North East.
    // Without a single exact match, a list of one row is taken. Two rows of the same name leave no
    // id.
    const id = readTrimmed([exact, rows].find(found => found.length === 1)?.[0], 'id')
    // With the list the agent can ask which one is meant.
    return id ? context.read('travelSubAgents.subAgents.statement', id, argsPeriod(args)) : list
  },
}

export const TRAVEL_TOOLS = defineTools({
  'travel.clients.search': searchTool('travel.clients.list', ['name', 'clientCode']),
  'travel.clients.get': {
    call: 'travel.clients.list',
    // One row is enough, since the answer reads just the first.
    args: slots => [{ search: textSlot(slots), pageSize: 1 }],
    answerParams: result => ({ name: ofFirstRow(result, 'name'), currency: ofFirstRow(result, 'sellingCurrency') }),
    reads: ['travel.clients.get'],
    run: ({ id }, context) => context.read('travel.clients.get', id),
  },
  'travel.suppliers.search': searchTool('travel.suppliers.list', ['name', 'supplierType'], ({ kind }) => ({
    supplierType: kind,
  })),
  'travel.services.catalogue': {
    call: 'travelServices.travelServicePicks.catalogue',
    // The direct path looks among menus; an agent can pass another kind.
    args: slots => ['menu', textSlot(slots)],
    answerParams: countAndNames(['name', 'supplierName']),
    reads: ['travelServices.travelServicePicks.catalogue', 'travelServices.travelServiceRegisters.list'],
    // A supplierId takes precedence, and kind and query are then ignored. An empty query is left
    // out of the call instead of being passed as an empty argument.
    run: ({ supplierId, kind = 'menu', query }, context) =>
      supplierId
        ? context.read('travelServices.travelServiceRegisters.list', supplierId)
        : context.read('travelServices.travelServicePicks.catalogue', kind, ...(query ? [query] : [])),
  },
  'travel.quotes.search': searchTool(
    'travelQuotations.quotations.list',
    ['number', 'clientName', 'title'],
    ({ clientId, status }) => ({ clientId, status }),
  ),
  'travel.quotes.get': {
    call: 'travelQuotations.quotations.list',
    // A record code is preferred to free text as the search.
    args: slots => [{ search: recordCode(slots) || textSlot(slots), pageSize: 1 }],
    answerParams: result => ({
      number: ofFirstRow(result, 'number'),
      client: ofFirstRow(result, 'clientName'),
      status: ofFirstRow(result, 'status'),
    }),
    reads: ['travelQuotations.quotations.get'],
    async run({ id }, context) {
      const quotation = await context.read('travelQuotations.quotations.get', id)
      if (!isRecord(quotation)) return quotation
      // The agent gets the quotation without its versions; the rest is copied, so the object that
      // was read stays unchanged.
      const { versions: _, ...current } = quotation
      return current
    },
  },
  'travel.subAgents.statement': subAgencyStatement,
  'travel.insurance.policies': searchTool(
    'travelInsurance.insurance.list',
    ['policyNumber', 'docketNumber', 'coverTo'],
    ({ endsWithin }) => ({ endsWithin }),
  ),
  'travel.reports.summary': {
    call: 'travel.reports.summary',
    args: slots => [slotPeriod(slots)],
    answerParams: travelReportAnswer,
    // Same call as the direct path, but the period comes from the agent's arguments and the result
    // is shaped for the agent.
    run: async (args, context) => travelReportForAgent(await context.read('travel.reports.summary', argsPeriod(args))),
  },
}) satisfies SomeHandlersOf<typeof TRAVEL>
