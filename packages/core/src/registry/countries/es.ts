import type { CountryPack } from '../country-pack'
import { UNCITED, vat } from './profiles'

export const ES: CountryPack = {
  code: 'ES',
  englishName: 'Spain',
  nativeName: 'España',
  currency: 'EUR',
  currencyPrecision: 2,
  defaultLocale: 'es',
  timeZone: 'Europe/Madrid',
  phoneCode: '+34',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'foundNotModelled',
    source: "The statutory duplicate rule covers other events and asks for another word than the system's copy mark.",
  },
  tax: vat(21, 'IVA', 'NIF/CIF', {
    filingFrequency: 'varies',
    withholdingTax: true,
    lowerRates: [
      { key: 'reduced', labelKey: 'tax.rate.reduced', percent: 10 },
      { key: 'super_reduced', labelKey: 'tax.rate.superReduced', percent: 4 },
    ],
  }),
  eInvoicing: {
    required: false,
    regime: 'SII (large companies) · Veri*factu from 1 Jan 2027 · TicketBAI (Basque Country)',
    model: 'reporting',
    qrCode: false,
    arabicRequired: false,
    digitalSignature: false,
  },
  payroll: {
    // An open-ended contract: 4.70 + 1.55 + 0.10 + 0.15, and 23.60 + 5.50 + 0.20 + 0.60 + 0.75.
    socialInsuranceEmployeePercent: 6.5,
    socialInsuranceEmployerPercent: 30.65,
    socialInsuranceCoverage: {
      appliesTo: 'everyone',
      wageCeilings: [{ effectiveFrom: '2026-01-01', baseCapMonthlyMinor: 5_101_20, source: UNCITED }],
      source: UNCITED,
    },
    incomeTaxWithheld: true,
    endOfServiceGratuity: false,
    wageProtectionSystem: false,
    minimumAnnualLeaveDays: 30,
    statutoryLeaveTypes: ['marriage', 'paternity', 'bereavement'],
  },
  hospitality: {
    accommodationRateKey: 'reduced',
    guestRegistrationRequired: true,
    guestRegistrationAuthority: 'SES.Hospedajes',
    idScanMandatory: false,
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
  notes: [
    'SII real-time VAT reporting applies today only to companies over €6m turnover, REDEME and VAT groups. Veri*factu (chained till and invoice records with a QR code) is legally due from 1 Jan 2027, and TicketBAI already applies in Álava, Bizkaia and Gipuzkoa. Velto does not yet connect to any of them.',
    'Accommodation providers must submit guest data to SES.Hospedajes.',
    'B2B e-invoicing becomes compulsory on 6 Oct 2027 for turnover over €8m and on 6 Oct 2028 for everybody else (RD 238/2026).',
  ],
}
