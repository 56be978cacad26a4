import type { AppKey } from '@velto/core'
import type { PerLanguage } from './languages'
import type { SlotDefinition } from './slots'

export type IntentApp = AppKey | 'platform'

export type IntentKind = 'query_list' | 'query_count' | 'query_search' | 'summarize' | 'explain' | 'navigate' | 'action'

/** Sentences as a person would type them. */
export type Examples = PerLanguage<readonly string[]>

/** An answer that needs no server. */
export interface ExplainContent {
  readonly answer: PerLanguage<string>
  readonly steps?: Partial<PerLanguage<readonly string[]>>
}

/** One thing that a person may ask the assistant or have it do. */
export interface Intent {
  /** As a rule `<app>.<area>.<verb>`. */
  readonly id: string
  readonly app: IntentApp
  readonly category: IntentCategory
  readonly kind: IntentKind
  /** In English, written for the assistant: what it reads or does, and what it leaves alone. */
  readonly description: string
  readonly permission: string
  /** Any one of these serves in place of `permission`. */
  readonly anyOfPermissions?: readonly string[]
  /** All of these must be held as well. */
  readonly alsoRequires?: readonly string[]
  readonly needsConnection?: readonly 'whatsapp'[]
  /** The sentence must match this before the intent may be chosen. */
  readonly needsWord?: RegExp
  /** It reads only the person's own account, so `permission` is not asked for. */
  readonly ownSeat?: boolean
  /** The assistant carries out a sensitive action itself, once approved; a write is mostly handed to the app's screen. */
  readonly risk: 'read' | 'write' | 'sensitive'
  /** The app's screen that holds the answer's records. */
  readonly navKey?: string
  readonly examples: Examples
  readonly requiredSlots?: readonly SlotDefinition[]
  readonly optionalSlots?: readonly SlotDefinition[]
  readonly explainContent?: ExplainContent
  readonly answerTemplateKey: string
}

type IntentCategory =
  | 'analysis'
  | 'audiences'
  | 'benefits'
  | 'bookings'
  | 'catalogue'
  | 'charges'
  | 'company'
  | 'consent'
  | 'crm'
  | 'deadlines'
  | 'deals'
  | 'dockets'
  | 'engineering'
  | 'files'
  | 'finance'
  | 'help'
  | 'housekeeping'
  | 'inventory'
  | 'leave'
  | 'ledger'
  | 'mail'
  | 'messages'
  | 'migration'
  | 'money'
  | 'navigation'
  | 'operations'
  | 'pay'
  | 'payable'
  | 'people'
  | 'planning'
  | 'procurement'
  | 'production'
  | 'purchasing'
  | 'quality'
  | 'quotes'
  | 'receivable'
  | 'relations'
  | 'reporting'
  | 'reports'
  | 'reservations'
  | 'responses'
  | 'rooms'
  | 'sales'
  | 'screen'
  | 'sell'
  | 'settings'
  | 'signatures'
  | 'stock'
  | 'time'
  | 'today'
  | 'transport'
  | 'work'
