import { type Registry, withAgentRunners } from './agent/runners'
import { ACCOUNTING_HANDLERS } from './areas/accounting/handlers'
import { BIZSUITE_HANDLERS } from './areas/bizsuite/handlers'
import { BOOKING_HANDLERS } from './areas/booking/handlers'
import { CONTACTS_HANDLERS } from './areas/contacts/handlers'
import { CRM_HANDLERS } from './areas/crm/handlers'
import { FOLLOW_HANDLERS } from './areas/follow/handlers'
import { FORMS_HANDLERS } from './areas/forms/handlers'
import { HOTEL_HANDLERS } from './areas/hotel/handlers'
import { HR_HANDLERS } from './areas/hr/handlers'
import { INSIGHT_HANDLERS } from './areas/insight/handlers'
import { LOGISTICS_HANDLERS } from './areas/logistics/handlers'
import { MAILBOX_HANDLERS } from './areas/mailbox/handlers'
import { MANUFACTURING_HANDLERS } from './areas/manufacturing/handlers'
import { MARKETING_HANDLERS } from './areas/marketing/handlers'
import { MATERIALS_HANDLERS } from './areas/materials/handlers'
import { MEETINGS_HANDLERS } from './areas/meetings/handlers'
import { OFFICE_HANDLERS } from './areas/office/handlers'
import { PLATFORM_HANDLERS } from './areas/platform/handlers'
import { POS_HANDLERS } from './areas/pos/handlers'
import { PROJECTS_HANDLERS } from './areas/projects/handlers'
import { RENTAL_HANDLERS } from './areas/rental/handlers'
import { TASKS_HANDLERS } from './areas/tasks/handlers'
import { TAXOFFICE_HANDLERS } from './areas/taxoffice/handlers'
import { TRAVEL_HANDLERS } from './areas/travel/handlers'

/** Every handler, by its intent's id. */
export const ToolHandlers: Registry = {
  ...ACCOUNTING_HANDLERS,
  ...BIZSUITE_HANDLERS,
  ...BOOKING_HANDLERS,
  ...CONTACTS_HANDLERS,
  ...CRM_HANDLERS,
  ...FOLLOW_HANDLERS,
  ...FORMS_HANDLERS,
  ...HOTEL_HANDLERS,
  ...HR_HANDLERS,
  ...INSIGHT_HANDLERS,
  ...LOGISTICS_HANDLERS,
  ...MAILBOX_HANDLERS,
  ...MANUFACTURING_HANDLERS,
  ...MARKETING_HANDLERS,
  ...MATERIALS_HANDLERS,
  ...MEETINGS_HANDLERS,
  ...OFFICE_HANDLERS,
  ...PLATFORM_HANDLERS,
  ...POS_HANDLERS,
  ...PROJECTS_HANDLERS,
  ...RENTAL_HANDLERS,
  ...TASKS_HANDLERS,
  ...TAXOFFICE_HANDLERS,
  ...TRAVEL_HANDLERS,
}

/** The same, with each question that an agent may ask runnable as a tool. */
export const AgentToolHandlers = withAgentRunners(ToolHandlers)
