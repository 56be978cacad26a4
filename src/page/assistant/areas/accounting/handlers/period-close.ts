/*
 * Reports what still stands in the way of closing the open accounting period, and plans the
 * catch-up of missing depreciation. Lookups and plan alike start from `openPeriodChecklist`, which
 * picks the period and reads its checklist. The lookups then turn the checklist into answer
 * parameters, and the plan takes one asset from it.
 */
import { todayOf } from '../../../model/days'
import type { AnswerParams, HandlerContext, LookupHandler, PlanHandler } from '../../../model/handler'
import { listedOf, previewRows } from '../../../model/preview'
import { readArray, readId, readNumber, readString } from '../../../model/readers'
import { earliestFirst, firstNames, firstRowList, largestFirst, spaced, sumOf } from '../../../model/rows'

const READS = ['accounting.periods.list', 'accounting.periods.closeChecklist'] as const
const NO_OPEN_PERIOD = 'ai.write.periodChecklist.none'

const endOf = (period: unknown) => readString(period, 'endDate')
const monthsOf = (asset: unknown) => readNumber(asset, 'months')
const unpostedAssets = (checklist: unknown) => readArray(checklist, 'unpostedDepreciation')

/** The open period that holds today, or else the one that ends last. */
function openPeriodFor(periods: readonly unknown[], today: string): unknown {
  const open = periods.filter(period => readString(period, 'status') === 'open')
  // The dates are compared as text, which is only right while they are all written year first, as
  // in 2025-03-31. Both the first and the last day belong to the period.
  const current = open.find(period => readString(period, 'startDate') <= today && today <= endOf(period))
  // Reversing puts the later-listed of two periods with the same end date first, so after a sort
  // that keeps ties in order, `at(-1)` picks the earlier-listed one. With no open period the
  // result is undefined.
  return current ?? earliestFirst(open.toReversed(), 'endDate').at(-1)
}

async function openPeriodChecklist(context: HandlerContext) {
  const period = openPeriodFor(firstRowList(await context.read('accounting.periods.list')), todayOf(context))
  const id = readId(period)
  // Without an id there is no period to ask about, so the checklist isn't read and callers get
  // null.
  return id ? { period, checklist: await context.read('accounting.periods.closeChecklist', id) } : null
}

const checklistLookup = (answer: (checklist: unknown) => AnswerParams): LookupHandler => ({
  kind: 'lookup',
  reads: READS,
  nothingKey: NO_OPEN_PERIOD,
  async lookup(_, context) {
    const open = await openPeriodChecklist(context)
    // `answer` is spread after `period`, so an answer with a key of that name would replace the
    // period's name.
    return open && { params: { period: readString(open.period, 'name'), ...answer(open.checklist) } }
  },
})

/**
 * `total` counts assets and `months` adds up their missing months: a van 3 months behind and a
 * press 2 behind give 2 and 5, with `Van (3)` among the names.
 */
export const depreciationBehind = checklistLookup(checklist => {
  const assets = unpostedAssets(checklist)
  return {
    total: assets.length,
    months: sumOf(assets, 'months'),
    top: firstNames(assets.map(asset => `${readString(asset, 'name')} (${monthsOf(asset)})`)),
  }
})

/**
 * Assets and banks are counted from their lists, while drafts and documents arrive as numbers and
 * so can't be named in `top`. Assets come first there, ahead of the bank accounts.
 */
export const closeChecklist = checklistLookup(checklist => {
  const assets = unpostedAssets(checklist).map(asset => readString(asset, 'name'))
  const banks = readArray(checklist, 'unreconciledBankAccounts').map(spaced('code', 'name'))
  return {
    depreciation: assets.length,
    banks: banks.length,
    drafts: readNumber(checklist, 'draftJournals'),
    documents: readNumber(checklist, 'unissuedDocuments'),
    top: firstNames([...assets, ...banks]),
  }
})

/** Posts the depreciation of the asset that is furthest behind, up to the open period's last month. */
export const catchUpDepreciation: PlanHandler = {
  kind: 'plan',
  call: 'accounting.fixedAssets.catchUpDepreciation',
  reads: READS,
  nothingKey: 'ai.write.depreciation.none',
  async plan(_, context) {
    const open = await openPeriodChecklist(context)
    // A missing period gets its own message. Returning null here would show `nothingKey`, which
    // speaks of depreciation instead.
    if (!open) return { nothing: NO_OPEN_PERIOD }
    const assets = unpostedAssets(open.checklist)
    const [asset] = largestFirst(assets, monthsOf)
    const assetId = readString(asset, 'assetId')
    const end = endOf(open.period)
    // An empty list leaves `asset` undefined and its id blank, which ends the plan here. The
    // length check makes sure that a year and month can be cut from the end date: 2025-03-31 gives
    // `2025-03`.
    if (!assetId || end.length < 7) return null
    return {
      args: [assetId, end.slice(0, 7)],
      preview: previewRows({
        name: readString(asset, 'name'),
        endsOn: { date: end },
        listedOf: listedOf(1, assets.length),
      }),
    }
  },
}
