// One candidate is the outcome itself, several are offered to pick from, and none is null. The caller caps them.

import type { Choice, LookupAnswer, LookupResult, PlannedWrite, PlanResult, PreviewRow } from './handler'
import { readString } from './readers'

/** `common` holds the rows shown above the choices. */
export function planOrChoices<Candidate>(
  rows: readonly Candidate[],
  labelOf: (row: Candidate) => string,
  planOf: (row: Candidate) => PlannedWrite,
  common: readonly PreviewRow[] = [],
): PlanResult {
  const [first] = rows
  if (first === undefined) return null
  if (rows.length === 1) return planOf(first)
  return { args: [], preview: common, choices: rows.map(row => ({ label: labelOf(row), ...planOf(row) })) }
}

/** For writes that took a read each to work out. Null stands for a candidate that dropped out. */
export const writeOrChoices = (writes: readonly (Choice<PlannedWrite> | null)[]): PlanResult =>
  planOrChoices(
    writes.filter(write => write !== null),
    ({ label }) => label,
    ({ args, preview }) => ({ args, preview }),
  )

export function answerOrChoices(choices: readonly Choice<LookupAnswer>[]): LookupResult {
  const [first] = choices
  if (!first) return null
  if (choices.length > 1) return { choices }
  return first.opens === undefined ? { params: first.params } : { params: first.params, opens: first.opens }
}

/** Works out every candidate's answer at once, so that picking one reads nothing more. Rows without an id are dropped. */
export async function lookupEach(
  rows: readonly unknown[],
  build: (row: unknown, id: string) => Promise<Choice<LookupAnswer>>,
): Promise<LookupResult> {
  const withId = rows.filter(row => readString(row, 'id'))
  return answerOrChoices(await Promise.all(withId.map(row => build(row, readString(row, 'id')))))
}
