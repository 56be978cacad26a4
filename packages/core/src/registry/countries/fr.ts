import type { CountryPack } from '../country-pack'
import { UNCITED, vat } from './profiles'

export const FR: CountryPack = {
  code: 'FR',
  englishName: 'France',
  nativeName: 'France',
  currency: 'EUR',
  currencyPrecision: 2,
  defaultLocale: 'fr',
  timeZone: 'Europe/Paris',
  phoneCode: '+33',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'none',
    source: UNCITED,
  },
  tax: vat(20, 'TVA', 'N° TVA intracommunautaire', {
    filingFrequency: 'varies',
    lowerRates: [
      { key: 'reduced', labelKey: 'tax.rate.reduced', percent: 10 },
      { key: 'super_reduced', labelKey: 'tax.rate.superReduced', percent: 5.5 },
      { key: 'particular', labelKey: 'tax.rate.particular', percent: 2.1 },
    ],
    taxIdPattern: '^FR[A-Z0-9]{2}\\d{9}$',
  }),
  eInvoicing: {
    required: true,
    regime: 'Facturation électronique B2B via plateforme agréée (Chorus Pro for B2G)',
    model: 'exchange',
    qrCode: false,
    arabicRequired: false,
    digitalSignature: false,
  },
  payroll: {
    socialInsuranceEmployeePercent: 22,
    socialInsuranceEmployerPercent: 42,
    incomeTaxWithheld: true,
    endOfServiceGratuity: false,
    wageProtectionSystem: false,
    minimumAnnualLeaveDays: 25,
    statutoryLeaveTypes: ['marriage', 'paternity', 'bereavement'],
  },
  hospitality: {
    accommodationRateKey: 'reduced',
    guestRegistrationRequired: true,
    guestRegistrationAuthority: 'Fiche de police (non-EU guests)',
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
    defaultDateFormat: 'dd/MM/yyyy',
    defaultDisplayCalendar: 'gregory',
  },
  notes: [
    'Taxe de séjour is charged per guest per night at the rate the commune sets for the classification of the property (plus the departmental and, in Île-de-France, regional surcharges). The pack carries no figure: add it at the property.',
    'Cash-register software must be certified anti-fraud (loi anti-fraude TVA).',
  ],
}
