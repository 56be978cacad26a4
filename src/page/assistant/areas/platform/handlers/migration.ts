// The company's move of data from an old system.

import { isRecord } from '@velto/api-client/json'
import { planOrChoices } from '../../../model/choices'
import type { HandlerContext, LookupResult, PlanResult, SomeHandlersOf } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import {
  isTrue,
  readArray,
  readAt,
  readId,
  readItems,
  readNumber,
  readRecords,
  readString,
} from '../../../model/readers'
import { namedBy, sumOf } from '../../../model/rows'
import type { Slots } from '../../../model/slot-readers'
import type { PLATFORM } from '../intents'
import { importKindOf } from './import-kinds'

/**
 * A package with another status, or with none, counts as open.
 */
const ENDED_STATUSES = new Set(['finished', 'abandoned', 'undone'])

/**
 * Spread into each handler below, as all three go through `openMigrationPackage` and so need both
 * reads and the same key for "nothing there".
 */
const OPEN_PACKAGE = {
  reads: ['migration.packages.list', 'migration.packages.get'],
  nothingKey: 'ai.write.migration.none',
} as const

/**
 * Takes the first package in the list's order that has not ended, then reads it in full by its id.
 * Callers get null when no package is open, and also when the chosen one has no id, because the id
 * is taken after the choice.
 */
async function openMigrationPackage(context: HandlerContext): Promise<unknown> {
  const packages = readItems(await context.read('migration.packages.list'))
  const id = readId(packages.find(entry => !ENDED_STATUSES.has(readString(entry, 'status'))))
  return id ? context.read('migration.packages.get', id) : null
}

const entityOf = namedBy('entity')
const tableNameOf = namedBy('tableName')

/**
 * With 3 created, 1 refused and no `matched`, this gives "+3 / =0 / ✗1". The plan's answer and the
 * approval preview both use it, so the user sees the same figures in both places.
 */
function countsText(section: unknown): string {
  const count = (name: string) => readNumber(section, `counts.${name}`)
  return `+${count('created')} / =${count('matched')} / ✗${count('refused')}`
}

/**
 * The numbers cover the whole upload, while `top` names just the first eight tables. A table
 * without an entity is not counted as recognised and shows a question mark, as in "b: ? (0)".
 */
async function describeUpload(_: Slots, context: HandlerContext): Promise<LookupResult> {
  const detail = await openMigrationPackage(context)
  if (!detail) return null
  const tables = readArray(detail, 'tables')
  const nameOf = (table: unknown) =>
    `${tableNameOf(table)}: ${entityOf(table) || '?'} (${readNumber(table, 'rowCount')})`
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
  // `detail` can be null here, so this one check has to cover both a missing package and a package
  // without a plan.
  if (!isRecord(readAt(detail, 'plan'))) return null
  const sections = readArray(detail, 'plan.sections')
  const notYet = readArray(detail, 'plan.notYet')

  // Sections go first and the cut to ten comes after joining, so ten or more sections push the
  // `notYet` tables out of the names. Their number is still told by `notYet`.
  const names = [
    ...sections.map(section => `${entityOf(section)}: ${countsText(section)}`),
    ...notYet.map(table => `${tableNameOf(table)}: ${entityOf(table)}`),
  ]
  return {
    params: {
      title: readString(detail, 'title'),
      created: sumOf(sections, 'counts.created'),
      matched: sumOf(sections, 'counts.matched'),
      refused: sumOf(sections, 'counts.refused'),
      notYet: notYet.length,
      top: { names: names.slice(0, 10) },
    },
  }
}

/**
 * Keeps the sections that can be approved, then narrows them to the kind named in the sentence. If
 * the sentence names no kind, all approvable sections stay: one becomes a plan, several become
 * choices.
 */
async function approveSection(_: Slots, context: HandlerContext): Promise<PlanResult> {
  const detail = await openMigrationPackage(context)
  const kind = importKindOf(context.sentence)
  // The two flags treat a missing value differently: without `confirmed` a section is left out,
  // without `done` it stays in.
  const sections = readRecords(detail, 'plan.sections')
    .filter(({ state, confirmed, done }) => state === 'ready' && confirmed === true && done !== true)
    .filter(({ entity }) => !kind || entity === kind)
  const title = readString(detail, 'title')
  // Each section carries its own arguments: the package id, its table id and `true`, which is sent
  // as `whole`. The last argument is the preview shown while no section has been chosen, so it
  // holds the title alone.
  return planOrChoices(
    sections,
    section => `${entityOf(section)} — ${tableNameOf(section)}`,
    section => ({
      args: [readId(detail), readString(section, 'tableId'), true],
      preview: previewRows({
        title,
        recordType: entityOf(section),
        recordName: tableNameOf(section),
        recordValue: countsText(section),
      }),
    }),
    previewRows({ title }),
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
