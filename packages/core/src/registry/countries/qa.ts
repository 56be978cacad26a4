/*
 * Qatar's conventions as one constant record, which uses the shared no-tax and no-e-invoicing
 * profiles as they are.
 */
import type { CountryPack } from '../country-pack'
import { NO_EINVOICING, NO_TAX, UNCITED } from './profiles'

/**
 * `NO_TAX` has a single rate, keyed 'zero', so room nights must name that key; 'standard' would
 * match nothing. Should a real tax profile replace it, this key needs another look. The empty
 * `nonNationals` list is a known value, not a gap: there is no insurance tier for foreign staff,
 * and 5 and 10 are the rates of nationals.
 */
export const QA: CountryPack = {
  code: 'QA',
  englishName: 'Qatar',
  nativeName: 'قطر',
  currency: 'QAR',
  currencyPrecision: 2,
  defaultLocale: 'ar',
  timeZone: 'Asia/Qatar',
  phoneCode: '+974',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'none',
    source:
      'Without a value-added tax there is no tax invoice to carry such a rule, and no other instrument was found.',
  },
  tax: NO_TAX,
  eInvoicing: NO_EINVOICING,
  payroll: {
    socialInsuranceEmployeePercent: 5,
    socialInsuranceEmployerPercent: 10,
    socialInsuranceCoverage: { appliesTo: 'nationals', nonNationals: [], gccExtension: true, source: UNCITED },
    incomeTaxWithheld: false,
    endOfServiceGratuity: true,
    wageProtectionSystem: true,
    minimumAnnualLeaveDays: 21,
  },
  hospitality: {
    accommodationRateKey: 'zero',
    tourismFeePercent: 5,
    guestRegistrationRequired: true,
    idScanMandatory: true,
  },
  retail: {
    fiscalDeviceRequired: false,
    taxBreakdownOnReceipt: false,
  },
  calendar: {
    weekStartsOn: 0,
    weekendDays: [5, 6],
    fiscalYearStart: '01-01',
    usesHijriHolidays: true,
    showHijriDates: true,
    defaultDateFormat: 'dd/MM/yyyy',
    defaultDisplayCalendar: 'gregory',
  },
  notes: ['No VAT today — the tax engine stays switched on so a future rate is a settings change.'],
}
