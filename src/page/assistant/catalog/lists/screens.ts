/*
 * Gathers the screen questions of the areas into one list of ids for the catalogue. It takes the
 * ids from the screen objects themselves, so a screen added to an area that is spread here joins
 * without being named again. Only the ids are passed on; catalog.ts then looks up the intents in
 * AREA_INTENTS.
 */
import { ACCOUNTING_SCREENS } from '../../areas/accounting/screens'
import { BIZSUITE_SCREENS } from '../../areas/bizsuite/screens'
import { BOOKING_SCREENS } from '../../areas/booking/screens'
import { CRM_SCREENS } from '../../areas/crm/screens'
import { FOLLOW_SCREENS } from '../../areas/follow/screens'
import { FORMS_SCREENS } from '../../areas/forms/screens'
import { HOTEL_SCREENS } from '../../areas/hotel/screens'
import { HR_SCREENS } from '../../areas/hr/screens'
import { INSIGHT_SCREENS } from '../../areas/insight/screens'
import { LOGISTICS_SCREENS } from '../../areas/logistics/screens'
import { MAILBOX_SCREENS } from '../../areas/mailbox/screens'
import { MANUFACTURING_SCREENS } from '../../areas/manufacturing/screens'
import { MARKETING_SCREENS } from '../../areas/marketing/screens'
import { MATERIALS_SCREENS } from '../../areas/materials/screens'
import { MEETINGS_SCREENS } from '../../areas/meetings/screens'
import { POS_SCREENS } from '../../areas/pos/screens'
import { RENTAL_SCREENS } from '../../areas/rental/screens'
import { TAXOFFICE_SCREENS } from '../../areas/taxoffice/screens'
import { TRAVEL_SCREENS } from '../../areas/travel/screens'
import { idsOf } from '../../model/define-intents'
import type { IntentList } from '../areas'

/**
 * The spread order sets the key order that idsOf is given. The catalogue test expects
 * hotel.screen.groups at place 295 and the next list at 397, which leaves room for 102 ids here.
 */
export const SCREEN_INTENTS: IntentList = idsOf({
  ...HOTEL_SCREENS,
  ...POS_SCREENS,
  ...ACCOUNTING_SCREENS,
  ...HR_SCREENS,
  ...TRAVEL_SCREENS,
  ...MATERIALS_SCREENS,
  ...LOGISTICS_SCREENS,
  ...MANUFACTURING_SCREENS,
  ...BIZSUITE_SCREENS,
  ...TAXOFFICE_SCREENS,
  ...INSIGHT_SCREENS,
  ...MARKETING_SCREENS,
  ...FORMS_SCREENS,
  ...RENTAL_SCREENS,
  ...MEETINGS_SCREENS,
  ...BOOKING_SCREENS,
  ...FOLLOW_SCREENS,
  ...CRM_SCREENS,
  ...MAILBOX_SCREENS,
})
