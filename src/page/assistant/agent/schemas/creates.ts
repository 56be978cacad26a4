// No member is required: the person completes the form's card before anything is saved.

import { day, figure, type Members, object, oneOf, text, type ToolSchema, whole } from '../schema'

const REFERENCE = { ...text(160), description: 'The id a read in this task showed, or the name the person gave' }
const DAY = day('YYYY-MM-DD')
const LOCAL_TIME: ToolSchema = {
  type: 'string',
  description: 'YYYY-MM-DD HH:MM, in the person’s own time',
  pattern: '^[0-9]{4}-[0-9]{2}-[0-9]{2}[T ][0-9]{1,2}:[0-9]{2}$',
}
const AMOUNT = figure('An amount the person said, in major units')
const PRICE = figure('A price the person said, in major units')
const TAX_RATE = { ...text(64), description: 'The tax rate, as the person named it' }
const COUNT: ToolSchema = { type: 'number', minimum: 0 }

const PRICED = { description: text(500), quantity: COUNT, unitPrice: PRICE }
const COST_LINE = { ...PRICED, taxRateKey: TAX_RATE, accountId: REFERENCE }
const SALE_LINE = { itemId: REFERENCE, ...COST_LINE }
const ORDER_LINE = { itemId: REFERENCE, ...PRICED, discountPercent: COUNT, taxRateKey: TAX_RATE }

const lines = (maxItems: number, members: Members): ToolSchema => ({ type: 'array', maxItems, items: object(members) })

const oneOrRows = (maxItems: number, members: Members) =>
  object({ ...members, rows: { ...lines(maxItems, members), description: 'Several records, one object each' } })

const PARTY = oneOrRows(50, { name: text(200), email: text(190), phone: text(40), taxNumber: text(60) })

export const WRITE_TOOL_SCHEMAS = {
  'accounting.invoices.create': object({
    customerId: REFERENCE,
    date: DAY,
    dueDate: DAY,
    lines: lines(50, SALE_LINE),
    notes: text(2000),
  }),
  'accounting.bills.create': object({
    vendorId: REFERENCE,
    vendorReference: text(64),
    date: DAY,
    dueDate: DAY,
    lines: lines(50, COST_LINE),
  }),
  'accounting.receipts.create': object({
    customerId: REFERENCE,
    date: DAY,
    method: oneOf('cash', 'card', 'bank_transfer', 'other'),
    amount: AMOUNT,
    invoiceId: REFERENCE,
  }),
  'accounting.expenses.create': object({
    date: DAY,
    vendorId: REFERENCE,
    description: text(255),
    lines: lines(30, COST_LINE),
  }),
  'accounting.customers.create': PARTY,
  'accounting.vendors.create': PARTY,
  'hotel.reservations.create': object({
    guestId: REFERENCE,
    guestFirstName: text(100),
    guestLastName: text(100),
    guestEmail: text(190),
    guestPhone: text(40),
    arrivalDate: DAY,
    departureDate: DAY,
    reservationTypeId: REFERENCE,
    marketSegmentId: REFERENCE,
    sourceOfBusinessId: REFERENCE,
    roomTypeId: REFERENCE,
    ratePlanId: REFERENCE,
    adults: whole(1, 50),
    children: whole(0, 50),
    notes: text(2000),
  }),
  'hotel.housekeeping.addTask': oneOrRows(20, {
    roomId: REFERENCE,
    type: oneOf('checkout_clean', 'stayover_clean', 'deep_clean', 'inspection', 'turn_down'),
    priority: oneOf('normal', 'high', 'urgent'),
    dueBy: LOCAL_TIME,
    notes: text(1000),
  }),
  'pos.products.create': oneOrRows(100, {
    sku: text(64),
    barcode: text(64),
    name: text(200),
    categoryId: REFERENCE,
    price: AMOUNT,
    unit: text(24),
  }),
  'hr.leave.request': object({
    employeeId: REFERENCE,
    leaveTypeId: REFERENCE,
    startDate: DAY,
    endDate: DAY,
    reason: text(255),
  }),
  'hr.employees.create': oneOrRows(100, {
    name: text(160),
    jobTitle: text(120),
    employmentType: oneOf('full_time', 'part_time', 'fixed_term', 'contractor', 'intern', 'volunteer'),
    hiredOn: DAY,
    workEmail: text(190),
  }),
  'bizsuite.quotations.create': object({
    customerId: REFERENCE,
    issuedOn: DAY,
    dueOn: DAY,
    lines: lines(50, ORDER_LINE),
    notes: text(2000),
  }),
  'bizsuite.sales.create': object({
    customerId: REFERENCE,
    orderedOn: DAY,
    lines: lines(50, ORDER_LINE),
    notes: text(2000),
  }),
  'bizsuite.purchaseorders.create': object({
    vendorId: REFERENCE,
    orderedOn: DAY,
    lines: lines(50, ORDER_LINE),
    notes: text(2000),
  }),
  'materials.items.create': oneOrRows(50, {
    sku: text(64),
    name: text(190),
    category: text(80),
    baseUnitId: REFERENCE,
    quantityScale: whole(0, 6),
  }),
  'contacts.contacts.create': oneOrRows(50, {
    fullName: text(200),
    email: text(190),
    phone: text(40),
    city: text(120),
    notes: text(2000),
  }),
  'crm.parties.create': oneOrRows(50, {
    kind: oneOf('organisation', 'person'),
    name: text(200),
    email: text(190),
    phone: text(40),
    jobTitle: text(120),
    role: oneOf('customer', 'vendor', 'lead', 'partner'),
  }),
  'crm.deals.create': object({
    title: text(190),
    pipelineId: REFERENCE,
    stageId: REFERENCE,
    partyId: REFERENCE,
    value: AMOUNT,
    expectedCloseOn: DAY,
    nextStep: text(190),
    nextStepDueOn: DAY,
    source: text(40),
    notes: text(2000),
  }),
  'projects.projects.create': object({ name: text(200), code: text(20), startsOn: DAY, endsOn: DAY }),
  'booking.appointments.create': object({
    serviceId: REFERENCE,
    resourceId: REFERENCE,
    startsAt: LOCAL_TIME,
    customerId: REFERENCE,
    notes: text(2000),
  }),
  'follow.followups.create': object({
    subject: text(200),
    counterpartyName: text(200),
    counterpartyKind: oneOf('customer', 'supplier', 'colleague', 'other'),
    detail: text(2000),
    dueOn: DAY,
  }),
}
