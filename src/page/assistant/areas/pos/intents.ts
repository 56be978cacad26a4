/*
 * Describes to the assistant what a person can ask about the till and merges those entries with
 * the area's screens. Each intent here ties an id to a kind of answer, a wording that says when it
 * applies, the permission it needs and the place in the navigation it belongs to. Slots name the
 * details the answer can take from the sentence, such as a period or a search text. The intents
 * are built first with their example phrases, then spread together with the screen entries into
 * one map keyed by id.
 */
import { defineIntents } from '../../model/define-intents'
import { AMOUNT_SLOT, PERIOD_SLOT, QUERY_SLOT, RECORD_SLOT } from '../../model/slots'
import { POS_EXAMPLES } from './examples'
import { TERMINAL_HELP } from './help'
import { POS_SCREENS } from './screens'

/**
 * An entry with the kind `action` also carries a `risk`, and entries of other kinds carry none.
 * `write` stands on an import that only opens the products screen, while `sensitive` stands on
 * changes saved or confirmed from a card, such as a refund. A slot under `requiredSlots` is one
 * the intent cannot do without: a refund needs its record and a product search its text.
 * `pos.sales.list` has optional slots only, so it also works with neither and then sends an empty
 * filter. Permissions need not mirror the id: adding a category asks for `pos.products.create`,
 * and the terminal help for `pos.sales.create`.
 */
const INTENTS = defineIntents('pos', POS_EXAMPLES, {
  'pos.sales.list': {
    category: 'sales',
    kind: 'query_list',
    description:
      'List the till\'s sales of a period, narrowed by a search text when one is given. Trigger on "today\'s sales", "show transactions".',
    permission: 'pos.sales.read',
    navKey: 'sales',
    optionalSlots: [PERIOD_SLOT, QUERY_SLOT],
  },
  'pos.sales.count': {
    category: 'sales',
    kind: 'query_count',
    description: 'Count the till\'s sales (transactions) of a period. Trigger on "how many transactions".',
    permission: 'pos.sales.read',
    navKey: 'sales',
    optionalSlots: [PERIOD_SLOT],
  },
  'pos.sales.summary': {
    category: 'reporting',
    kind: 'summarize',
    description:
      'The till\'s sales revenue of a period, compared with the period before. Trigger on "till revenue", "how did the shop do".',
    permission: 'pos.reports.read',
    navKey: 'reports',
    optionalSlots: [PERIOD_SLOT],
  },
  'pos.sales.create': {
    category: 'sales',
    kind: 'action',
    description: 'Ring up a sale at the terminal, for an amount when one is given. Trigger on "ring up a sale".',
    permission: 'pos.sales.create',
    risk: 'write',
    navKey: 'terminal',
    optionalSlots: [AMOUNT_SLOT],
  },
  'pos.products.search': {
    category: 'catalogue',
    kind: 'query_search',
    description: 'Find a till product by its name or code. Trigger on "find product", "price of".',
    permission: 'pos.products.read',
    navKey: 'products',
    requiredSlots: [QUERY_SLOT],
  },
  'pos.products.import': {
    category: 'catalogue',
    kind: 'action',
    description:
      'Import products from a file or a catalogue: opens the products screen, where the person reviews the rows before anything is added.',
    permission: 'pos.products.create',
    risk: 'write',
    navKey: 'products',
  },
  'pos.products.create': {
    category: 'catalogue',
    kind: 'action',
    description:
      'Add till products, one or a list (SKU, barcode, name, category, price, unit), on a card that is saved when approved. Trigger on "add a product".',
    permission: 'pos.products.create',
    risk: 'sensitive',
    navKey: 'products',
  },
  'pos.terminal.explain': {
    category: 'help',
    kind: 'explain',
    description: 'Explain how to ring up a sale at the terminal. Answered without the server.',
    permission: 'pos.sales.create',
    navKey: 'terminal',
    explainContent: TERMINAL_HELP,
  },
  'pos.returns.create': {
    category: 'sales',
    kind: 'action',
    description:
      'Refund the sale named by its reference. Always confirmed, since a refund is seen outside the company and is hard to undo.',
    permission: 'pos.returns.create',
    risk: 'sensitive',
    navKey: 'returns',
    requiredSlots: [RECORD_SLOT],
  },
  'pos.returns.list': {
    category: 'sales',
    kind: 'query_list',
    description: 'The refunds and returns taken at the till. Trigger on "refunds", "returned items".',
    permission: 'pos.returns.read',
    navKey: 'returns',
  },
  'pos.categories.create': {
    category: 'catalogue',
    kind: 'action',
    description:
      'Add till categories, one or a list (name, parent category, order), on a card that is saved when approved. Trigger on "add a category".',
    permission: 'pos.products.create',
    risk: 'sensitive',
    navKey: 'categories',
  },
  'pos.giftcards.balance': {
    category: 'sales',
    kind: 'summarize',
    description:
      'A gift card\'s balance and expiry, by the card\'s code. Trigger on "gift card balance", "left on the card".',
    permission: 'pos.sales.create',
    navKey: 'gift-cards',
  },
  'pos.takings.today': {
    category: 'sales',
    kind: 'summarize',
    description: "Today's till figures: net sales, transactions, refunds and the average basket.",
    permission: 'pos.dashboard.read',
    navKey: 'dashboard',
  },
  'pos.sync.waiting': {
    category: 'sales',
    kind: 'summarize',
    description: "The offline sales that tills still hold for syncing, by each till's last report.",
    permission: 'pos.registers.read',
    navKey: 'registers',
  },
  'pos.shifts.open': {
    category: 'screen',
    kind: 'query_list',
    description: 'Count and name the cash drawers that are open now, and on which till; nothing is changed.',
    permission: 'pos.cash-sessions.read',
    navKey: 'shifts',
  },
})

/**
 * The screens are spread last, so an id present in both maps would silently take the screen's
 * entry. That does not happen while the screen ids keep their `pos.screen.` prefix, which no
 * intent above uses; `pos.shifts.open` has the category `screen` but a different id.
 */
export const POS = { ...INTENTS, ...POS_SCREENS }
