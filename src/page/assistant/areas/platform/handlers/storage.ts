/*
 * Answers how much storage the user has, and how much each person uses. The first answer is built
 * from a single result. The second reads the storage rows and then the users, and joins them by
 * user id to put names to the sizes. It lists those who are nearly full apart from those who use
 * the most.
 */
import { isRecord } from '@velto/api-client/json'
import type { AnswerParams, LookupHandler } from '../../../model/handler'
import { namedRows, NO_LIST, resultItems, resultList } from '../../../model/lists'
import {
  DASH,
  filledOrNull,
  isTrue,
  readId,
  readNumber,
  readNumberAt,
  readOrDash,
  readString,
  readTrimmed,
} from '../../../model/readers'
import { firstNames, largestFirst, spaced } from '../../../model/rows'
import { NO_SUCH_RECORD } from '../../../words/find-records'

/**
 * Must stay ordered from large to small, because `byteSize` takes the first unit that fits.
 */
const UNITS = [
  { unit: 'GB', size: 1024 ** 3, decimals: 2 },
  { unit: 'MB', size: 1024 ** 2, decimals: 1 },
  { unit: 'KB', size: 1024, decimals: 0 },
]

/**
 * 1572864 bytes are less than a GB, so MB is taken and the result is "1.5 MB". `Number` removes
 * the zeros that `toFixed` adds, giving "1 GB" and not "1.00 GB". Negative input becomes "0 B".
 */
export function byteSize(bytes: number): string {
  const whole = Math.max(Math.floor(bytes), 0)
  const scale = UNITS.find(({ size }) => whole >= size)
  return scale ? `${Number((whole / scale.size).toFixed(scale.decimals))} ${scale.unit}` : `${whole} B`
}

function sizeAt(record: unknown, path: string): string {
  const bytes = readNumberAt(record, path)
  return bytes === null ? DASH : byteSize(bytes)
}

export function myStorageAnswer(result: unknown): AnswerParams {
  if (!isRecord(result)) return { used: DASH, limit: DASH, left: DASH, given: DASH }
  // Only an explicit null means unlimited. If `limitBytes` is absent, the written `limit` is used,
  // or else a dash.
  const unlimited = result.limitBytes === null ? ({ unlimited: true } as const) : undefined
  return {
    used: readOrDash(result, 'used'),
    limit: unlimited ?? filledOrNull(result, 'limit') ?? sizeAt(result, 'limitBytes'),
    left: unlimited ?? sizeAt(result, 'remainingBytes'),
    given: `${Math.max(readNumber(result, 'addonMb'), 0)} MB`,
  }
}

const personName = (user: unknown) =>
  readTrimmed(user, 'displayName') || spaced('firstName', 'lastName')(user) || readTrimmed(user, 'email')

const usedBytes = (row: unknown) => readNumber(row, 'usedBytes')

/**
 * A row without a limit gets 0, which avoids dividing by zero and sorts it behind the rows that
 * fill part of their limit.
 */
function storageShare(row: unknown): number {
  const limit = readNumber(row, 'limitBytes')
  return limit > 0 ? usedBytes(row) / limit : 0
}

function peopleStorageAnswer(storage: unknown, users: unknown): AnswerParams {
  const rows = resultList(storage)
  if (!rows) return { people: DASH, ...NO_LIST, largest: { names: [] } }
  const names = new Map(resultItems(users).map(user => [readId(user), personName(user)]))
  // Users without an id are stored under the blank key. Left in, one of them would lend a name to
  // every row that has no `userId`.
  names.delete('')

  // Writes, for example, "Sara Adel (2 GB / 5 GB)", or just the used part if there is no limit. A
  // row whose user was not among those read gives an empty text.
  function nameOf(row: unknown): string {
    const name = names.get(readString(row, 'userId'))
    const limit = readString(row, 'limit')
    return name ? `${name} (${readOrDash(row, 'used')}${limit && ` / ${limit}`})` : ''
  }

  // The flags come with the rows and are not worked out here. This list is sorted by the share of
  // the limit in use, `largest` by plain bytes, so a small but full account can lead the first and
  // be far down the second.
  const nearlyFull = rows.filter(row => ['nearFull', 'full', 'over'].some(flag => isTrue(row, flag)))
  return {
    people: rows.length,
    ...namedRows(largestFirst(nearlyFull, storageShare), nameOf),
    largest: firstNames(largestFirst(rows, usedBytes).map(nameOf)),
  }
}

export const storagePerPerson: LookupHandler = {
  kind: 'lookup',
  reads: ['userStorage.everyone', 'tenants.users'],
  nothingKey: NO_SUCH_RECORD,
  // At most 200 users are asked for, so in a larger company some rows may stay without a name.
  // They still count in `people`.
  async lookup(_, context) {
    const storage = await context.read('userStorage.everyone')
    return { params: peopleStorageAnswer(storage, await context.read('tenants.users', { pageSize: 200 })) }
  },
}
