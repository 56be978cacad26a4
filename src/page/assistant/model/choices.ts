// One candidate is the outcome itself, several are offered to pick from, and none is null. The caller caps them.

import type { Choice, LookupAnswer, LookupResult, PlannedWrite, PlanResult, PreviewRow } from './handler'
import { readId } from './readers'

/** Every text among a write's arguments says what is written to, so an empty one is a row that came without its id. */
const canBeSent = ({ args }: PlannedWrite) => !args.includes('')

/** Null stands for a candidate that dropped out. `common` holds the rows shown above the choices. */
export function writeOrChoices(
  candidates: readonly (Choice<PlannedWrite> | null)[],
  common: readonly PreviewRow[] = [],
): PlanResult {
  const choices = candidates.filter(write => write !== null).filter(canBeSent)
  const [first] = choices
  if (!first) return null
  return choices.length > 1 ? { args: [], preview: common, choices } : { args: first.args, preview: first.preview }
}

export const planOrChoices = <Candidate>(
  rows: readonly Candidate[],
  labelOf: (row: Candidate) => string,
  planOf: (row: Candidate) => PlannedWrite,
  common?: readonly PreviewRow[],
): PlanResult =>
  writeOrChoices(
    rows.map(row => ({ label: labelOf(row), ...planOf(row) })),
    common,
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
  const withId = rows.filter(row => readId(row))
  return answerOrChoices(await Promise.all(withId.map(row => build(row, readId(row)))))
}
