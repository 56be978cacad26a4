import type { LanguageCode } from '@velto/i18n'
import type { Intent } from './intent'
import type { ReadKey } from './read-keys'
import type { SlotValue } from './slots'

/** `amount` is in minor units. */
export interface Money {
  readonly amount: number
  readonly currency: string
  readonly precision: number
}

/** What an answer's text or a preview row can show. `word` and `words` hold message keys. */
export type ShownValue =
  | string
  | number
  | null
  | Money
  | { date: string }
  | { dateTime: string }
  | { listed: number; of: number }
  | { word: string }
  | { words: readonly string[] }
  | { names: readonly string[]; amounts?: readonly Money[] }
  | { breakdown: readonly { label: string; count: number }[] }
  | { counted: readonly { word: string; count: number }[] }
  | { conversationId: string }
  | { self: true }
  | { unlimited: true }
  | { busy: true }

/** The `{name}` parameters of the intent's answer text, all but `{screen}`. */
export type AnswerParams = Readonly<Record<string, ShownValue>>

export interface PreviewRow {
  /** Labelled by `ai.confirm.field.<field>`. */
  readonly field: string
  readonly value: ShownValue
}

type TextParams = Readonly<Record<string, string | number>>

export interface HandlerContext {
  /** Calls the API client's method at that path, such as "hotel.reservations.arrivals". */
  read(key: ReadKey, ...args: unknown[]): Promise<unknown>
  text(key: string, params: TextParams): string
  textIn?(language: LanguageCode, key: string, params: TextParams): Promise<string>
  readonly now?: Date
  readonly sentence?: string
  readonly timeZone?: string
}

/** Building arguments never reads. */
export type ArgsContext = Pick<HandlerContext, 'now' | 'sentence' | 'timeZone'>

export interface PlannedWrite {
  readonly args: readonly unknown[]
  readonly preview: readonly PreviewRow[]
}

export interface LookupAnswer {
  readonly params: AnswerParams
  /** The id of the record that the answer opens. */
  readonly opens?: string
}

export type Choice<Outcome extends PlannedWrite | LookupAnswer> = Outcome & { readonly label: string }

/** Null says the handler's `nothingKey`; `nothing` is the key of a more exact reason. */
type Nothing = { readonly nothing: string } | null

export type PlanResult = (PlannedWrite & { readonly choices?: readonly Choice<PlannedWrite>[] }) | Nothing

export type LookupResult = LookupAnswer | { readonly choices: readonly Choice<LookupAnswer>[] } | Nothing

/** One read or, with `preview`, one write that the person approves first. */
export interface CallHandler {
  readonly kind: 'call'
  readonly call: ReadKey
  args(slots: readonly SlotValue[], context?: ArgsContext): unknown[]
  answerParams(result: unknown): AnswerParams
  preview?(args: readonly unknown[]): PreviewRow[]
  /** The message key of the line shown while an agent runs it. */
  readonly label?: string
  readonly reads?: readonly ReadKey[]
  runWithArgs?(args: unknown, context: HandlerContext): Promise<unknown>
}

/** Reads, then proposes one write of `call`. It never writes itself. */
export interface PlanHandler {
  readonly kind: 'plan'
  readonly call: ReadKey
  readonly reads: readonly ReadKey[]
  readonly nothingKey: string
  readonly recheck?: true
  plan(slots: readonly SlotValue[], context: HandlerContext): Promise<PlanResult>
}

export interface LookupHandler {
  readonly kind: 'lookup'
  readonly reads: readonly ReadKey[]
  readonly nothingKey: string
  /** The answer is shown on screen and not kept in the conversation. */
  readonly localOnly?: true
  lookup(slots: readonly SlotValue[], context: HandlerContext): Promise<LookupResult>
}

export type AssistantHandler =
  | CallHandler
  | PlanHandler
  | LookupHandler
  /** Opens the intent's screen, where the person does it. */
  | { readonly kind: 'prefill'; readonly label?: string }
  /** Shows the `IntentForm` of the same id. */
  | { readonly kind: 'form' }
  /** The server doesn't serve `endpoint` yet. */
  | { readonly kind: 'awaiting'; readonly endpoint: string; readonly note: string }

/**
 * An area's handlers, as in `{ … } satisfies HandlersOf<typeof HOTEL>`: a missing or stray one doesn't compile. An
 * explain intent carries its own answer and has none.
 */
export type HandlersOf<Intents extends Record<string, Intent>> = {
  readonly [Id in keyof Intents as Intents[Id]['kind'] extends 'explain' ? never : Id]: AssistantHandler
}

/** Some of an area's handlers, for a table that is spread into the area's. */
export type SomeHandlersOf<Intents extends Record<string, Intent>> = Partial<HandlersOf<Intents>>
