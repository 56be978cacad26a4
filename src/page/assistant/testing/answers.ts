import { expect, it } from 'vitest'
import { ask } from './executor'

export const eur = (amount: number) => ({ amount, currency: 'EUR', precision: 2 })
export const top = (...names: string[]) => ({ top: { names } })
export const items = (...rows: unknown[]) => ({ items: rows })
export const each = (field: string, values: string) => values.split(' ').map(value => ({ [field]: value }))

/** A result of the server, and those of the answer's parameters that the case is about. */
export type AnswerCase = [id: string, result: unknown, params: object]

export function itAnswers(cases: AnswerCase[]): void {
  it.each(cases)('%s (row %#)', async (id, otherwise, params) => {
    expect((await ask(id, { otherwise })).params).toMatchObject(params)
  })
}
