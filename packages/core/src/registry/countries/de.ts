import type { CountryPack } from '../country-pack'
import { vat } from './profiles'

export const DE: CountryPack = {
  code: 'DE',
  englishName: 'Germany',
  nativeName: 'Deutschland',
  currency: 'EUR',
  currencyPrecision: 2,
  defaultLocale: 'de',
  timeZone: 'Europe/Berlin',
  phoneCode: '+49',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'foundNotModelled',
    source:
      'The rule concerns only a second document that differs from the first; a reprint of the same needs no mark.',
  },
  tax: vat(19, 'Umsatzsteuer', 'USt-IdNr.', {
    filingFrequency: 'varies',
    lowerRates: [{ key: 'reduced', labelKey: 'tax.rate.reduced', percent: 7 }],
    taxIdPattern: '^DE\\d{9}$',
  }),
  eInvoicing: {
    required: true,
    regime: 'E-Rechnung (EN 16931 / XRechnung)',
    model: 'exchange',
    qrCode: false,
    arabicRequired: false,
    digitalSignature: false,
  },
  payroll: {
    socialInsuranceEmployeePercent: 21.15,
    socialInsuranceEmployerPercent: 21.15,
    incomeTaxWithheld: true,
    endOfServiceGratuity: false,
    wageProtectionSystem: false,
    minimumAnnualLeaveDays: 20,
    statutoryLeaveTypes: [],
  },
  hospitality: {
    accommodationRateKey: 'reduced',
    guestRegistrationRequired: true,
    guestRegistrationAuthority: 'Meldeschein (foreign guests, §§ 29–30 BMG)',
    idScanMandatory: false,
  },
  retail: {
    fiscalDeviceRequired: true,
    taxBreakdownOnReceipt: true,
  },
  calendar: {
    weekStartsOn: 1,
    weekendDays: [6, 0],
    fiscalYearStart: '01-01',
    usesHijriHolidays: false,
    showHijriDates: false,
    defaultDateFormat: 'dd.MM.yyyy',
    defaultDisplayCalendar: 'gregory',
  },
  notes: [
    'POS systems need a certified technical security device (TSE) and GoBD-compliant export.',
    'Accounting exports must satisfy DATEV so the customer’s tax adviser can import them.',
    'Restaurant and catering food is taxed at 7% since 1 Jan 2026 (drinks stay at 19%): put food items on the reduced rate.',
  ],
}
