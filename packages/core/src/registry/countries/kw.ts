import type { CountryPack } from '../country-pack'
import { NO_EINVOICING, NO_TAX, UNCITED } from './profiles'

export const KW: CountryPack = {
  code: 'KW',
  englishName: 'Kuwait',
  nativeName: 'الكويت',
  currency: 'KWD',
  currencyPrecision: 3,
  defaultLocale: 'ar',
  timeZone: 'Asia/Kuwait',
  phoneCode: '+965',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'none',
    source: 'A duty to invoice exists outside tax law, but no rule on marking copies was found.',
  },
  tax: NO_TAX,
  eInvoicing: NO_EINVOICING,
  payroll: {
    socialInsuranceEmployeePercent: 8,
    socialInsuranceEmployerPercent: 11.5,
    socialInsuranceCoverage: { appliesTo: 'nationals', nonNationals: [], gccExtension: true, source: UNCITED },
    incomeTaxWithheld: false,
    endOfServiceGratuity: true,
    wageProtectionSystem: true,
    minimumAnnualLeaveDays: 30,
  },
  hospitality: {
    accommodationRateKey: 'zero',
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
  notes: ['The dinar has three minor digits — money is stored to fils, not cents.'],
}
