import type { Examples, Intent, IntentApp, IntentKind } from './intent'

/** What no rule gives. Only an action has a risk to state: everything else reads. */
type IntentRow = Omit<Intent, 'id' | 'app' | 'kind' | 'risk' | 'examples' | 'answerTemplateKey'> &
  Partial<Pick<Intent, 'answerTemplateKey'>> &
  ({ kind: 'action'; risk: 'write' | 'sensitive' } | { kind: Exclude<IntentKind, 'action'>; risk?: never })

/** Intents by id. Each keeps its own `kind` as a type, which is how `HandlersOf` knows who needs a handler. */
export type IntentsOf<Rows extends Record<string, { kind: IntentKind }>> = {
  readonly [Id in keyof Rows]: Intent & { readonly kind: Rows[Id]['kind'] }
}

/** `Object.fromEntries` over `Object.entries`, which forget the keys' type. */
export function mapById<Row, Id extends string, Built>(
  rows: Readonly<Record<Id, Row>>,
  build: (id: Id, row: Row) => Built,
): Record<Id, Built> {
  return Object.fromEntries(idsOf(rows).map(id => [id, build(id, rows[id])])) as Record<Id, Built>
}

export const idsOf = <Id extends string>(rows: Readonly<Record<Id, unknown>>): Id[] => Object.keys(rows) as Id[]

/** An app's intents from their rows. A row without examples doesn't compile. */
export function defineIntents<Rows extends Record<string, IntentRow>>(
  app: IntentApp,
  examples: Readonly<Record<keyof NoInfer<Rows>, Examples>>,
  rows: Rows,
): IntentsOf<Rows> {
  return mapById<IntentRow, keyof Rows & string, Intent>(rows, (id, row) => ({
    id,
    app,
    ...row,
    risk: row.risk ?? 'read',
    examples: examples[id],
    answerTemplateKey: row.answerTemplateKey ?? `ai.answer.${id}`,
  })) as IntentsOf<Rows>
}
