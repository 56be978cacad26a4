/*
 * Collects the forms of the areas into one object and lays them out as a list in a fixed order.
 * FORMS answers which form belongs to an id, ORDER decides which ids are used and in what
 * sequence, and INTENT_FORMS is the result of looking up one through the other.
 */
import { ACCOUNTING_LEDGER_FORMS } from '../areas/accounting/forms/ledger'
import { ACCOUNTING_PAYABLES_FORMS } from '../areas/accounting/forms/payables'
import { ACCOUNTING_RECEIVABLES_FORMS } from '../areas/accounting/forms/receivables'
import { BIZSUITE_FORMS } from '../areas/bizsuite/forms'
import { BOOKING_FORMS } from '../areas/booking/forms'
import { CONTACTS_FORMS } from '../areas/contacts/forms'
import { CRM_FORMS } from '../areas/crm/forms'
import { FOLLOW_FORMS } from '../areas/follow/forms'
import { FORMS_FORMS } from '../areas/forms/forms'
import { HOTEL_PROPERTY_FORMS } from '../areas/hotel/forms/property'
import { HOTEL_RESERVATIONS_FORMS } from '../areas/hotel/forms/reservations'
import { HR_FORMS } from '../areas/hr/forms'
import { MANUFACTURING_FORMS } from '../areas/manufacturing/forms'
import { MATERIALS_FORMS } from '../areas/materials/forms'
import { POS_FORMS } from '../areas/pos/forms'
import { PROJECTS_FORMS } from '../areas/projects/forms'
import { RENTAL_FORMS } from '../areas/rental/forms'
import { TAXOFFICE_FORMS } from '../areas/taxoffice/forms'
import type { IntentForm } from '../model/form'

/**
 * Later spreads win when two areas use the same id. The keys also type ORDER, so an area has to be
 * spread here before its ids can be listed.
 */
const FORMS = {
  ...ACCOUNTING_LEDGER_FORMS,
  ...ACCOUNTING_PAYABLES_FORMS,
  ...ACCOUNTING_RECEIVABLES_FORMS,
  ...BIZSUITE_FORMS,
  ...BOOKING_FORMS,
  ...CONTACTS_FORMS,
  ...CRM_FORMS,
  ...FOLLOW_FORMS,
  ...FORMS_FORMS,
  ...HOTEL_PROPERTY_FORMS,
  ...HOTEL_RESERVATIONS_FORMS,
  ...HR_FORMS,
  ...MANUFACTURING_FORMS,
  ...MATERIALS_FORMS,
  ...POS_FORMS,
  ...PROJECTS_FORMS,
  ...RENTAL_FORMS,
  ...TAXOFFICE_FORMS,
}

/**
 * A new form needs its id here as well as in its area, because one that stands only in FORMS does
 * not reach INTENT_FORMS. An id listed twice would give the same form twice. forms.test.ts expects
 * 36 forms, with crm.parties.create first and follow.followups.create last.
 */
const ORDER: readonly (keyof typeof FORMS)[] = [
  'crm.parties.create',
  'contacts.contacts.create',
  'accounting.customers.create',
  'hotel.roomTypes.create',
  'hotel.rooms.create',
  'projects.projects.create',
  'hr.employees.create',
  'hr.leave.request',
  'pos.categories.create',
  'pos.products.create',
  'accounting.invoices.create',
  'accounting.bills.create',
  'accounting.expenses.create',
  'accounting.receipts.create',
  'accounting.vendors.create',
  'accounting.accounts.create',
  'bizsuite.quotations.create',
  'bizsuite.sales.create',
  'bizsuite.purchaseorders.create',
  'materials.items.create',
  'hotel.reservations.create',
  'hotel.ratePlans.create',
  'crm.deals.create',
  'booking.appointments.create',
  'hr.benefits.endEnrolment',
  'hr.shifts.endAssignment',
  'rental.bookings.reassign',
  'rental.charges.void',
  'manufacturing.bom.retire',
  'crm.deals.moveStage',
  'crm.deals.nextStep',
  'materials.warehouses.setActive',
  'forms.responses.addToContacts',
  'taxoffice.deadlines.setStatus',
  'hotel.housekeeping.addTask',
  'follow.followups.create',
]

/**
 * The IntentForm type gives readers one common shape, in which members such as args and effect are
 * optional, whichever area the form came from.
 */
export const INTENT_FORMS: readonly IntentForm[] = ORDER.map(id => FORMS[id])
