/*
 * Builds the one ordered catalogue of intents and the lookup by id. The lists hold only ids and
 * decide the order; AREA_INTENTS supplies the definition behind each id. Both the array and the
 * Map are built once, when the module loads, and share the same intent objects.
 */
import type { Intent } from '../model/intent'
import { AREA_INTENTS, type IntentList } from './areas'
import * as acrossApps from './lists/across-apps'
import * as basics from './lists/basics'
import * as screens from './lists/screens'
import * as topics from './lists/topics'
import * as travel from './lists/travel'
import { NAVIGATE_INTENTS } from './navigate'

/**
 * Keeps the order of the arguments and of the ids within each list, and does not remove repeats.
 */
const join = (...lists: IntentList[]): Intent[] => lists.flat().map(id => AREA_INTENTS[id])

/**
 * The places are fixed by catalog.test.ts, so a new list shifts whatever follows it.
 * NAVIGATE_INTENTS is spread directly because it already holds intents, not ids, which is why join
 * is called twice around it.
 */
export const IntentCatalog: readonly Intent[] = [
  ...join(
    acrossApps.CROSS_APP_INTENTS,
    acrossApps.REMINDER_INTENTS,
    basics.HOTEL_INTENTS,
    basics.POS_INTENTS,
    basics.ACCOUNTING_INTENTS,
    basics.HR_INTENTS,
    travel.TRAVEL_INTENTS,
    travel.TRAVEL_TRANSPORT_INTENTS,
    travel.TRAVEL_TICKETS_INTENTS,
    travel.TRAVEL_TRAVELLERS_INTENTS,
    travel.TRAVEL_SERVICES_INTENTS,
    basics.MATERIALS_INTENTS,
    basics.LOGISTICS_INTENTS,
    basics.MANUFACTURING_INTENTS,
    basics.BIZSUITE_INTENTS,
    basics.TASKS_INTENTS,
    basics.FOLLOW_INTENTS,
    basics.CRM_INTENTS,
    basics.PROJECTS_INTENTS,
    basics.MEETINGS_INTENTS,
    basics.OFFICE_INTENTS,
    acrossApps.EXTENDED_INTENTS,
    topics.WRITE_FORM_INTENTS,
    screens.SCREEN_INTENTS,
    topics.DESK_INTENTS,
    travel.TRAVEL_CONNECTIONS_INTENTS,
    travel.TRAVEL_COSTING_INTENTS,
    travel.TRAVEL_PROGRAMME_INTENTS,
    topics.MATERIALS_LABEL_INTENTS,
    topics.MIGRATION_INTENTS,
    topics.SETUP_INTENTS,
    basics.MAILBOX_INTENTS,
    topics.NOTES_OUTCOME_INTENTS,
    topics.SOCIAL_INTENTS,
    topics.WHATSAPP_INTENTS,
    topics.RECORD_VIEW_INTENTS,
    topics.RECORD_ACTION_INTENTS,
    topics.MARKETING_DEALS_INTENTS,
    topics.FIRST_RUN_INTENTS,
    topics.STORAGE_BILLS_INTENTS,
    topics.WHATS_NEW_INTENTS,
    topics.CHARITY_INTENTS,
    topics.DUE_LIST_INTENTS,
  ),
  ...NAVIGATE_INTENTS,
  ...join(topics.PLATFORM_EXPLAIN_INTENTS, topics.REPORTS_INTENTS),
]

/**
 * If an id occurred twice, the later intent would replace the earlier one here while the array
 * kept both.
 */
export const INTENTS_BY_ID: ReadonlyMap<string, Intent> = new Map(IntentCatalog.map(intent => [intent.id, intent]))

/**
 * Takes any string, not just an IntentId, so callers must handle undefined.
 */
export const findIntent = (id: string): Intent | undefined => INTENTS_BY_ID.get(id)
