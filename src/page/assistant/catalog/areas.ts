/*
 * Merges the intents of the separate areas into one object, from which the catalogue looks up each
 * id, and derives the id types from its keys. The spread order does not set the order of the
 * catalogue, which comes from the lists. An id defined in two areas would keep only the later
 * definition.
 */
import { ACCOUNTING } from '../areas/accounting/intents'
import { BIZSUITE } from '../areas/bizsuite/intents'
import { BOOKING } from '../areas/booking/intents'
import { CONTACTS } from '../areas/contacts/intents'
import { CRM } from '../areas/crm/intents'
import { FOLLOW } from '../areas/follow/intents'
import { FORMS } from '../areas/forms/intents'
import { HOTEL } from '../areas/hotel/intents'
import { HR } from '../areas/hr/intents'
import { INSIGHT } from '../areas/insight/intents'
import { LOGISTICS } from '../areas/logistics/intents'
import { MAILBOX } from '../areas/mailbox/intents'
import { MANUFACTURING } from '../areas/manufacturing/intents'
import { MARKETING } from '../areas/marketing/intents'
import { MATERIALS } from '../areas/materials/intents'
import { MEETINGS } from '../areas/meetings/intents'
import { OFFICE } from '../areas/office/intents'
import { PLATFORM } from '../areas/platform/intents'
import { POS } from '../areas/pos/intents'
import { PROJECTS } from '../areas/projects/intents'
import { RENTAL } from '../areas/rental/intents'
import { TASKS } from '../areas/tasks/intents'
import { TAXOFFICE } from '../areas/taxoffice/intents'
import { TRAVEL } from '../areas/travel/intents'

/** Every intent that stands in an area, by id. */
export const AREA_INTENTS = {
  ...ACCOUNTING,
  ...BIZSUITE,
  ...BOOKING,
  ...CONTACTS,
  ...CRM,
  ...FOLLOW,
  ...FORMS,
  ...HOTEL,
  ...HR,
  ...INSIGHT,
  ...LOGISTICS,
  ...MAILBOX,
  ...MANUFACTURING,
  ...MARKETING,
  ...MATERIALS,
  ...MEETINGS,
  ...OFFICE,
  ...PLATFORM,
  ...POS,
  ...PROJECTS,
  ...RENTAL,
  ...TASKS,
  ...TAXOFFICE,
  ...TRAVEL,
}

/**
 * Built from the keys, so a misspelt id in a list fails to compile as long as the area objects
 * keep their literal keys.
 */
export type IntentId = keyof typeof AREA_INTENTS

/**
 * Order matters to whoever reads such a list, because the catalogue joins the lists as they stand.
 */
export type IntentList = readonly IntentId[]
