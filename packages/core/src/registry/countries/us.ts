/*
 * Conventions of the United States as one constant record, whose sales tax profile is written out
 * because the shared helper builds only value-added taxes.
 */
import type { CountryPack } from '../country-pack'
import { NO_EINVOICING, UNCITED } from './profiles'

/**
 * The default rate is 'none' at 0, so a sale bears tax only once 'state' or 'combined' is chosen.
 * Its key is not 'zero', although it borrows that label. Without an accommodation key, room nights
 * take this default too. The hyphen in the tax number is optional: 12-3456789 and 123456789 both
 * match. Zero leave days and the empty leave list state that nothing is statutory; leaving them
 * out would say nothing.
 */
export const US: CountryPack = {
  code: 'US',
  englishName: 'United States',
  nativeName: 'United States',
  currency: 'USD',
  currencyPrecision: 2,
  defaultLocale: 'en',
  timeZone: 'America/New_York',
  phoneCode: '+1',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'none',
    source: UNCITED,
  },
  tax: {
    system: 'sales_tax',
    localName: 'Sales Tax',
    taxIdLabel: 'EIN',
    taxIdPattern: '^\\d{2}-?\\d{7}$',
    filingFrequency: 'varies',
    reverseCharge: false,
    withholdingTax: true,
    rates: [
      { key: 'none', labelKey: 'tax.rate.zero', percent: 0, isDefault: true },
      { key: 'state', labelKey: 'tax.rate.state', percent: 6 },
      { key: 'combined', labelKey: 'tax.rate.combined', percent: 8.5 },
    ],
  },
  eInvoicing: NO_EINVOICING,
  payroll: {
    socialInsuranceEmployeePercent: 7.65,
    socialInsuranceEmployerPercent: 7.65,
    incomeTaxWithheld: true,
    endOfServiceGratuity: false,
    wageProtectionSystem: false,
    minimumAnnualLeaveDays: 0,
    statutoryLeaveTypes: [],
  },
  hospitality: {
    tourismFeePercent: 14,
    guestRegistrationRequired: false,
    idScanMandatory: false,
  },
  retail: {
    fiscalDeviceRequired: false,
    taxBreakdownOnReceipt: true,
  },
  calendar: {
    weekStartsOn: 0,
    weekendDays: [6, 0],
    fiscalYearStart: '01-01',
    usesHijriHolidays: false,
    showHijriDates: false,
    defaultDateFormat: 'MM/dd/yyyy',
    defaultDisplayCalendar: 'gregory',
  },
  notes: [
    'Sales tax is set per state, county and city — rates resolve by the destination address, not one national rate.',
    'There is no statutory paid annual leave, so leave policy is entirely employer-defined.',
  ],
}
