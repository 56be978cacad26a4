import type { MadeRecordKind, NoteActionCard } from '@velto/api-client'
import { lookUp } from '@velto/core'
import { availableIntents, findIntent } from '../../assistant'
import type { ANALYSIS_REASON_LABELS } from '../vocabulary'

type Reason = keyof typeof ANALYSIS_REASON_LABELS

export type CardOffer =
  | { offer: 'direct'; kind: MadeRecordKind }
  | { offer: 'assistant' }
  | { offer: 'none'; reason: Reason }

export interface CardOfferContext {
  /** The note is the person's own, and they may take notes. */
  mine: boolean
  can: (permission: string) => boolean
  permissions: string[]
  installedApps: string[]
  assistantAvailable: boolean
  /** The company lets the assistant write. */
  assistantActions: boolean
  /** This is the desktop app, whose host lets no task and no contact be made. */
  onDesktop: boolean
}

const DIRECT_CARD_FORMS: Record<MadeRecordKind, { app?: string; permission: string; webOnly?: true }> = {
  task: { permission: 'tasks.tasks.create', webOnly: true },
  follow_up: { app: 'follow', permission: 'follow.followups.create' },
  contact: { permission: 'contacts.book.create', webOnly: true },
}

const directKindOf = lookUp<MadeRecordKind>({ task: 'task', other: 'task', follow_up: 'follow_up', contact: 'contact' })

/** The kinds that only the assistant can carry out, and its intents that could. */
const CARD_CREATE_INTENTS = {
  appointment: ['booking.appointments.create'],
  meeting: ['meetings.meetings.create'],
  quotation: ['bizsuite.quotations.create', 'travel.quotes.create'],
  sales_order: ['bizsuite.sales.create'],
  invoice: ['accounting.invoices.create'],
  reservation: ['hotel.reservations.create'],
}

const nothing = (reason: Reason): CardOffer => ({ offer: 'none', reason })

export function offerForCard(card: Pick<NoteActionCard, 'kind'>, context: CardOfferContext): CardOffer {
  const { installedApps, permissions, assistantActions } = context
  if (!context.mine) return nothing('notMine')

  const kind = directKindOf(card.kind)
  if (kind) {
    const { app, permission, webOnly } = DIRECT_CARD_FORMS[kind]
    if (app && !installedApps.includes(app)) return nothing('noApp')
    if (!context.can(permission)) return nothing('noPermission')
    return webOnly && context.onDesktop ? nothing('notHere') : { offer: 'direct', kind }
  }

  const intents = lookUp(CARD_CREATE_INTENTS)(card.kind)?.flatMap(id => findIntent(id) ?? [])
  if (!intents) return nothing('noPermission')
  if (!intents.some(({ app }) => installedApps.includes(app))) return nothing('noApp')
  if (!context.assistantAvailable) return nothing('noAssistant')
  const config = { allowWrites: assistantActions, allowSensitive: assistantActions }
  const allowed = availableIntents(intents, { permissions, enabledApps: installedApps, config })
  return allowed.length > 0 ? { offer: 'assistant' } : nothing('noPermission')
}
