import { mapById } from './define-intents'
import type { Intent, IntentApp } from './intent'

/** The list of a select depends on an earlier field. */
interface DependsOn {
  readonly field: string
  /** Keeps the rows whose `key` equals the value chosen in `field`. */
  readonly key?: string
  /** The choices are the list at this path inside the row chosen in `field`. */
  readonly path?: string
  /** Takes this carried value of the chosen row in place of the chosen value. */
  readonly via?: string
  /** Read anew for each chosen value, which is the first argument of `call`, or the query parameter `param`. */
  readonly perParent?: true
  readonly param?: string
}

/** Choices read through the API client. The texts name fields of a row and may be dotted paths. */
interface OptionsFrom {
  readonly call: string
  /** Where the rows stand in the result. */
  readonly items?: string
  readonly value: string
  readonly label: string
  /** Shown before the label. */
  readonly prefix?: string
  /** A reference that equals one of these picks the row. */
  readonly match?: readonly string[]
  /** Fills the line's unit price. */
  readonly price?: string
  readonly query?: Readonly<Record<string, string>>
  readonly where?: Readonly<Record<string, readonly string[]>>
  readonly only?: Readonly<Record<string, boolean>>
  /** Kept with the choice for later fields. Those in `carrySent` may also stand in the form's `args`. */
  readonly carry?: readonly string[]
  readonly carrySent?: readonly string[]
  readonly dependsOn?: DependsOn
}

interface LineEditor {
  /** The app whose rule totals the lines. */
  readonly totals: 'accounting' | 'bizsuite'
  readonly maxLines: number
  readonly approvalCheck?: 'bill'
  /** The lines' total is also sent under this name. */
  readonly totalAs?: string
  readonly statesInclusive?: true
  readonly columns: readonly IntentFormField[]
}

/** A field of a form, or a column of its lines. */
export interface IntentFormField {
  readonly name: string
  readonly type:
    | 'select'
    | 'text'
    | 'textarea'
    | 'email'
    | 'phone'
    | 'date'
    | 'zonedDateTime'
    | 'integer'
    | 'decimal'
    | 'money'
    | 'checkbox'
    | 'lines'
  readonly labelKey: string
  readonly required?: true
  readonly maxLength?: number
  readonly min?: number
  readonly max?: number
  /** A text even for numbers. Here, in `query` and in `args`, "@today" stands for today's date. */
  readonly initial?: string
  readonly initialFrom?: { readonly call: string; readonly field: string }
  readonly options?: readonly { readonly value: string; readonly labelKey: string }[]
  readonly optionsFrom?: OptionsFrom
  /** Other names under which a value may arrive. */
  readonly aliases?: readonly string[]
  /** Sent under this name or dotted path, such as "rules.0.startDate". */
  readonly wireName?: string
  readonly wireAs?: 'list' | 'allocation'
  readonly moneyAs?: 'minor'
  /** The chosen option's label is also sent under this name. */
  readonly labelAs?: string
  readonly zone?: 'person'
  readonly timeLabelKey?: string
  /** Applies only once that earlier field has a value. */
  readonly when?: string
  /** Sent only when ticked. */
  readonly onlyTrue?: true
  /** Not sent with the record. */
  readonly noArgument?: true
  /** The choices are the company's tax rates. */
  readonly taxRates?: true
  readonly taxIncluded?: true
  readonly lines?: LineEditor
}

/** The card on which a person checks and completes an action's record before it is saved. */
export interface IntentForm {
  readonly intentId: string
  readonly app: IntentApp
  readonly permission: string
  /** The API client's method that saves, and the request that it makes. */
  readonly call: string
  readonly route: { readonly method: 'POST' | 'PATCH'; readonly path: string }
  /** Field names, carried values, "@today", or "@rest" for a record of the other fields. Without: one record of all. */
  readonly args?: readonly string[]
  readonly many: boolean
  readonly maxRows: number
  /** The field whose value names a row. */
  readonly nameField: string
  readonly navKey: string
  readonly screenKey: string
  readonly buttonKey: string
  readonly saveKey: string
  /** Finds an existing record: a row of `call` whose `match` equals the form's `field`. */
  readonly lookup?: { readonly call: string; readonly field: string; readonly match: string }
  /** The currency is sent under this name; with `currencyWhen`, only when that field has a value. */
  readonly currencyAs?: string
  readonly currencyWhen?: string
  /** The result fields of `call` that hold the currency and its precision. */
  readonly moneyFrom?: { readonly call: string; readonly currency: string; readonly precision: string }
  /** The sentence that says what saving will do; `params` maps its placeholders to fields. */
  readonly effect?: {
    readonly key: string
    readonly params: Readonly<Record<string, string>>
    readonly ifTicked?: { readonly field: string; readonly key: string }
  }
  readonly fields: readonly IntentFormField[]
}

type FormRow = Omit<IntentForm, 'intentId' | 'app' | 'permission' | 'many' | 'maxRows' | 'navKey' | 'screenKey'> &
  Partial<Pick<IntentForm, 'maxRows'>>

/** Each form takes its app, permission and screen from the intent of its id, and holds one row unless it says more. */
export const defineForms = <Id extends string>(
  intents: Readonly<Record<NoInfer<Id>, Intent>>,
  rows: Record<Id, FormRow>,
) =>
  mapById(rows, (intentId, { maxRows = 1, ...row }): IntentForm => {
    const { app, permission, navKey = '' } = intents[intentId]
    return { intentId, app, permission, many: maxRows > 1, maxRows, navKey, screenKey: `nav.${app}.${navKey}`, ...row }
  })

/** Fixed choices, each labelled by the message key `<keyStem>.<value>`. */
export const optionsOf = (keyStem: string, values: readonly string[]) =>
  values.map(value => ({ value, labelKey: `${keyStem}.${value}` }))
