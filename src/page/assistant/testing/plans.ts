import { expect, it } from 'vitest'
import { ask, type Asking } from './executor'
import type { Sent } from './recorded-client'

export interface PlanCase {
  readonly asking: Asking
  /** Each read as its key and its arguments. */
  readonly reads?: unknown[][]
  /** The labels to pick by. The last choice is the one approved. */
  readonly choices?: string[]
  /** Each row's value by its field, in the rows' order. */
  readonly preview?: object
  readonly sends: Sent
  /** Changes to `asking` after which there is nothing to approve, with the reason's key where that is not `none`. */
  readonly refusals?: Record<string, Asking & { says?: string }>
  readonly none?: string
}

/** From a sentence to the request that approval sends. */
export function itPlans(id: string, { asking, reads, choices = [], preview, sends, refusals = {}, none }: PlanCase) {
  it(`${id} sends ${sends.to}`, async () => {
    const run = await ask(id, asking)
    if (reads) expect(run.reads).toEqual(reads)
    expect(run.choices).toEqual(choices)
    if (preview) expect(run.preview).toEqual(Object.entries(preview))
    expect(await run.approve(choices.length - 1)).toEqual(sends)
  })

  it.each(Object.entries(refusals))(`${id} refuses %s`, async (_, { says = none, ...change }) => {
    const run = await ask(id, { ...asking, ...change, answers: { ...asking.answers, ...change.answers } })
    expect(run.outcome).toEqual({ nothing: says })
  })
}
