// The company's move of data from an old system.

import { planOrChoices } from '../../../model/choices'
import type { HandlerContext, LookupResult, PlanResult, SomeHandlersOf } from '../../../model/handler'
import {
  isRecord,
  isTrue,
  readArray,
  readAt,
  readCount,
  readItems,
  readRecords,
  readString,
} from '../../../model/readers'
import { namedBy } from '../../../model/rows'
import type { Slots } from '../../../model/slot-readers'
import type { PLATFORM } from '../intents'
import { importKindOf } from './import-kinds'

const ENDED_STATUSES = new Set(['finished', 'abandoned', 'undone'])

const OPEN_PACKAGE = {
  reads: ['migration.packages.list', 'migration.packages.get'],
  nothingKey: 'ai.write.migration.none',
} as const

async function openMigrationPackage(context: HandlerContext): Promise<unknown> {
  const packages = readItems(await context.read('migration.packages.list'))
  const id = readString(
    packages.find(entry => !ENDED_STATUSES.has(readString(entry, 'status'))),
    'id',
  )
  return id ? context.read('migration.packages.get', id) : null
}

const entityOf = namedBy('entity')
const tableNameOf = namedBy('tableName')

function countsText(section: unknown): string {
  const count = (name: string) => readCount(section, `counts.${name}`)
  return `+${count('created')} / =${count('matched')} / ✗${count('refused')}`
}

async function describeUpload(_: Slots, context: HandlerContext): Promise<LookupResult> {
  const detail = await openMigrationPackage(context)
  if (!detail) return null
  const tables = readArray(detail, 'tables')
  const nameOf = (table: unknown) =>
    `${tableNameOf(table)}: ${entityOf(table) || '?'} (${readCount(table, 'rowCount')})`
  return {
    params: {
      title: readString(detail, 'title'),
      files: readArray(detail, 'files').length,
      tables: tables.length,
      recognised: tables.filter(entityOf).length,
      confirmed: tables.filter(table => isTrue(table, 'confirmed')).length,
      top: { names: tables.slice(0, 8).map(nameOf) },
    },
  }
}

async function describePlan(_: Slots, context: HandlerContext): Promise<LookupResult> {
  const detail = await openMigrationPackage(context)
  if (!isRecord(readAt(detail, 'plan'))) return null
  const sections = readArray(detail, 'plan.sections')
  const notYet = readArray(detail, 'plan.notYet')
  const sumOf = (name: string) =>
    sections.reduce<number>((sum, section) => sum + readCount(section, `counts.${name}`), 0)
  const names = [
    ...sections.map(section => `${entityOf(section)}: ${countsText(section)}`),
    ...notYet.map(table => `${tableNameOf(table)}: ${entityOf(table)}`),
  ]
  return {
    params: {
      title: readString(detail, 'title'),
      created: sumOf('created'),
      matched: sumOf('matched'),
      refused: sumOf('refused'),
      notYet: notYet.length,
      top: { names: names.slice(0, 10) },
    },
  }
}

async function approveSection(_: Slots, context: HandlerContext): Promise<PlanResult> {
  const detail = await openMigrationPackage(context)
  const kind = importKindOf(context.sentence ?? '')
  const sections = readRecords(detail, 'plan.sections')
    .filter(({ state, confirmed, done }) => state === 'ready' && confirmed === true && done !== true)
    .filter(({ entity }) => kind === null || entity === kind)
  const title = { field: 'title', value: readString(detail, 'title') }
  return planOrChoices(
    sections,
    section => `${entityOf(section)} — ${tableNameOf(section)}`,
    section => ({
      args: [readString(detail, 'id'), readString(section, 'tableId'), true],
      preview: [
        title,
        { field: 'recordType', value: entityOf(section) },
        { field: 'recordName', value: tableNameOf(section) },
        { field: 'recordValue', value: countsText(section) },
      ],
    }),
    [title],
  )
}

export const MIGRATION_HANDLERS = {
  'platform.migration.status': { kind: 'lookup', ...OPEN_PACKAGE, lookup: describeUpload },
  'platform.migration.plan': { kind: 'lookup', ...OPEN_PACKAGE, lookup: describePlan },
  'platform.migration.approve': {
    kind: 'plan',
    call: 'migration.packages.approve',
    ...OPEN_PACKAGE,
    plan: approveSection,
  },
} satisfies SomeHandlersOf<typeof PLATFORM>
