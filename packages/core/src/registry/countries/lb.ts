/*
 * Lebanon's conventions as one constant record, with the tax profile built by the shared helper
 * when the module loads.
 */
import type { CountryPack } from '../country-pack'
import { NO_EINVOICING, vat } from './profiles'

/**
 * `vat` gets no extras here, so the rates are 11 as the default, then zero and exempt at 0, with
 * quarterly filing and reverse charge. The accommodation key has to equal a key in that list; both
 * are plain strings, so a typo would still compile.
 */
export const LB: CountryPack = {
  code: 'LB',
  englishName: 'Lebanon',
  nativeName: 'لبنان',
  currency: 'LBP',
  currencyPrecision: 2,
  defaultLocale: 'ar',
  timeZone: 'Asia/Beirut',
  phoneCode: '+961',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'notResearched',
    source: 'The sources read leave the question open.',
  },
  tax: vat(11, 'الضريبة على القيمة المضافة', 'VAT Number'),
  eInvoicing: NO_EINVOICING,
  payroll: {
    socialInsuranceEmployeePercent: 3,
    socialInsuranceEmployerPercent: 21.5,
    incomeTaxWithheld: true,
    endOfServiceGratuity: true,
    wageProtectionSystem: false,
    minimumAnnualLeaveDays: 15,
  },
  hospitality: {
    accommodationRateKey: 'standard',
    guestRegistrationRequired: true,
    idScanMandatory: true,
  },
  retail: {
    fiscalDeviceRequired: false,
    taxBreakdownOnReceipt: true,
  },
  calendar: {
    weekStartsOn: 1,
    weekendDays: [6, 0],
    fiscalYearStart: '01-01',
    usesHijriHolidays: false,
    showHijriDates: false,
    defaultDateFormat: 'dd/MM/yyyy',
    defaultDisplayCalendar: 'gregory',
  },
  notes: ['Severe currency volatility — USD pricing with LBP settlement must both be supported.'],
}
