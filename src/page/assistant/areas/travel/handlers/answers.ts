/*
 * Turns the untyped results of travel reads into answer parameters, mostly a total with a short
 * list of names. The model's readers pull fields out of the result, and its row helpers turn each
 * row into a label. The functions share no state and start no reads, so each depends on nothing
 * but the result passed to it.
 */
import { isRecord } from '@velto/api-client/json'
import { wholeCharacters } from '@velto/core/cut-text'
import { type Answer, countsAt } from '../../../model/builders'
import type { AnswerParams } from '../../../model/handler'
import { itemsAnswer, namedRows, resultItems } from '../../../model/lists'
import { dateAt, readArray, readItems, readNumber, readNumberAt, readRecords, readString } from '../../../model/readers'
import { dotted, firstNames, joinPieces, largestFirst, MAX_NAMES, namedBy, spaced, totalOr } from '../../../model/rows'

/** Keeps a row without a name, unlike `namedRows`. */
const firstFive = (rows: readonly unknown[], nameOf: (row: unknown) => string) => ({
  total: rows.length,
  top: { names: rows.slice(0, MAX_NAMES).map(nameOf) },
})

const serviceName = dotted('docketNumber', 'description')

export const openServicesAnswer: Answer = result => firstFive(readItems(result), serviceName)

/**
 * The filter runs before the count, so the total leaves out rows whose voucherKind is null. A row
 * without that field passes, because undefined is not null.
 */
export const vouchersAnswer: Answer = result =>
  firstFive(
    readRecords(result, 'items').filter(service => service.voucherKind !== null),
    serviceName,
  )

/**
 * The rows are cut before they are named, so a later traveller never moves up to replace a
 * nameless one among the first rows.
 */
export const travellersAnswer: Answer = result => ({
  total: totalOr(result, readItems(result)),
  top: firstNames(readItems(result).slice(0, MAX_NAMES).map(namedBy('fullName'))),
})

/**
 * The fallback of 6 applies when no months value can be read; a months value of 0 is kept.
 */
export const expiringPapersAnswer: Answer = result => ({
  ...firstFive(readItems(result), spaced('fullName', 'expiryDate')),
  months: readNumberAt(result, 'months') ?? 6,
})

/**
 * One vehicle or one driver is enough to count as covered. Cancelled movements and values that are
 * not records are never uncovered.
 */
const isUncovered = (movement: unknown) =>
  isRecord(movement) &&
  movement.status !== 'cancelled' &&
  !readRecords(movement, 'resources').some(({ role }) => role === 'vehicle' || role === 'driver')

/**
 * Characters 11 to 16 of an ISO timestamp are its hours and minutes, so "2030-01-02T08:30:00"
 * gives "08:30" with no time zone conversion. The trim drops the space left when either part is
 * empty.
 */
export const uncoveredAnswer = itemsAnswer(
  movement => `${readString(movement, 'docketNumber')} ${readString(movement, 'startsAt').slice(11, 16)}`.trim(),
  isUncovered,
)

export function connectionsAnswer(result: unknown): AnswerParams {
  const inState = (state: string) => readRecords(result, 'directory').filter(system => system.state === state)
  const connected = inState('connected')
  // The total counts connected systems even if they have no name, so it can exceed the number of
  // names. The names are not cut to MAX_NAMES.
  return {
    total: connected.length,
    top: { names: connected.map(namedBy('name')).filter(Boolean) },
    ready: inState('ready').length,
    unavailable: inState('unavailable').length,
  }
}

export const sharedCoachesAnswer: Answer = result =>
  namedRows(resultItems(result), coach => {
    // Withdrawn groups are dropped before their dockets are joined, as in "D-1 + D-2".
    const groups = readRecords(coach, 'groups').filter(group => group.status !== 'withdrawn')
    const dockets = groups.map(namedBy('docketNumber')).filter(Boolean).join(' + ')
    return joinPieces(readString(coach, 'serviceDate'), readString(coach, 'description'), dockets)
  })

export const unpaidDepartingAnswer: Answer = result =>
  namedRows(
    readArray(result, 'dockets.attention').filter(docket => readArray(docket, 'reasons').includes('unpaid_departing')),
    docket =>
      ['number', 'clientName', 'serviceDate']
        .map(field => readString(docket, field))
        .filter(text => text.trim())
        .join(' — '),
  )

export function branchesAnswer(result: unknown): AnswerParams {
  const branches = readArray(result, 'branches')
    .map(branch => ({ name: readString(branch, 'name'), open: readNumber(branch, 'open') }))
    .filter(({ name }) => name)
  // The name is cut to 60 characters before the open count is added, so a long name cannot push
  // the count out.
  const names = largestFirst(branches, ({ open }) => open).map(
    ({ name, open }) => `${wholeCharacters(name, 60)} ${open}`,
  )
  return { branches: branches.length, top: firstNames(names) }
}

export const leadsAnswer: Answer = result => ({
  from: dateAt(result, 'period.from'),
  to: dateAt(result, 'period.to'),
  ...countsAt({ closed: 'closed.leadCount', won: 'closed.wonCount', lost: 'closed.lostCount' })(result),
})
