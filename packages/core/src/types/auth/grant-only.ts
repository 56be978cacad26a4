/**
 * Permissions that only a grant of the very same text confers, whatever wildcards a person holds: confidential data, acts
 * that no stock role may confer by accident, and settings that change every future transaction of the company. The order
 * is that of the server's list.
 */
export const PROTECTED_PERMISSIONS: readonly string[] = [
  'booking.calendars.read', // everybody's calendars
  'booking.calendars.update', // everybody's calendars, and who shares them
  'tasks.team.read', // everybody's tasks
  'logistics.settings.update',
  'manufacturing.settings.update',
  'materials.settings.update',
  'hotel.payroll.salaries', // what people earn
  'hr.payroll.salaries', // what people earn
  'hr.compensation.update', // any salary, one's own included
  'hr.employees.personal', // identity papers, home address, bank account
  'taxoffice.notices.update', // carries an appeal deadline
  'taxoffice.filings.update', // preparing, reviewing and submitting
  'taxoffice.invoices.update', // the firm's name under a changed figure
  'hr.attendance.credentials', // a colleague's time-clock PIN
  'travel.travellers.personal', // passport and visa numbers
  'logistics.drivers.personal', // licence numbers
  'office.files.read', // holds exports of every app
  'office.files.oversight', // colleagues' private documents
  'taxoffice.clients.read', // a tax practice names its auditors
  'taxoffice.filings.read',
  'taxoffice.invoices.read',
  'accounting.settings.update', // the accounts that automatic postings land on
  'accounting.postingMap.update', // the account of each posting
  'accounting.cheque-controls.update', // the cheque control accounts
  'accounting.chartSeed.create', // sets the control accounts too
  'accounting.locks.update', // the dates before which nothing may be posted
  'hotel.settings.update', // overbooking among them
  'hotel.transaction-codes.create', // a code carries its ledger account
  'hotel.transaction-codes.update',
  'hr.settings.update', // the rules that compute pay
  'pos.settings.update', // the tax on every ticket
  'booking.settings.update', // the public booking page
  'follow.settings.update', // the limits of outbound mail
  'meetings.settings.update', // the company's time zone
  'meetings.externalchat.approve', // opens chat to outside companies
  'office.settings.update', // sharing outside the company
  'hr.data-requests.read', // who asked for their data
  'hr.data-requests.create', // in somebody else's name
  'hr.data-requests.fulfil',
  'hr.requests.read',
  'hr.requests.approve',
  'hr.requests.manage',
  'taxoffice.filings.approve', // the partner's approval
  'taxoffice.clients.personal', // identity papers
  'pos.stations.pair', // makes a device a till
  'pos.cashier-pins.update', // a colleague's till PIN
  'accounting.einvoicing.update', // credentials for the tax authority
  'travel.contracts.overbook', // selling more than was contracted
  'pos.commission.manage', // what people are paid
  'accounting.onlinePayments.refund', // money out, for good
  'travel.travellers.care', // diet and medical notes
  'travel.settings.update', // reminders to every traveller
]

/** The same for the platform's own namespace: not even `platform.*.*` confers these. */
export const PROTECTED_PLATFORM_PERMISSIONS: readonly string[] = [
  'platform.billing.refund',
  'platform.datadeletion.execute',
]
