/*
 * Oman's conventions as one constant record, whose flat insurance rates are refined by a separate
 * tier for foreign staff.
 */
import type { CountryPack } from '../country-pack'
import { NO_EINVOICING, UNCITED, vat } from './profiles'

/**
 * With three minor digits, one rial is 1000 units, so a `Minor` amount of 45 rials would be
 * 45_000, not 45_00. The flat rates 7 and 11.5 are those of nationals: on a wage of 1,000 they
 * give 70 and 115. The tier for non-nationals gives 0 and 10 instead.
 */
export const OM: CountryPack = {
  code: 'OM',
  englishName: 'Oman',
  nativeName: 'عُمان',
  currency: 'OMR',
  currencyPrecision: 3,
  defaultLocale: 'ar',
  timeZone: 'Asia/Muscat',
  phoneCode: '+968',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'notResearched',
    source: 'No readable source settles whether copies must be marked, so the question stays open.',
  },
  tax: vat(5, 'ضريبة القيمة المضافة', 'VATIN'),
  eInvoicing: NO_EINVOICING,
  payroll: {
    socialInsuranceEmployeePercent: 7,
    socialInsuranceEmployerPercent: 11.5,
    socialInsuranceCoverage: {
      appliesTo: 'nationals',
      nonNationals: [
        { employeePercent: 0, employerPercent: 1, source: 'Work injury and occupational disease, for the employer.' },
      ],
      gccExtension: true,
      source: UNCITED,
    },
    incomeTaxWithheld: false,
    endOfServiceGratuity: true,
    wageProtectionSystem: true,
    minimumAnnualLeaveDays: 30,
  },
  hospitality: {
    accommodationRateKey: 'standard',
    tourismFeePercent: 4,
    municipalityFeePercent: 5,
    guestRegistrationRequired: true,
    idScanMandatory: true,
  },
  retail: {
    fiscalDeviceRequired: false,
    taxBreakdownOnReceipt: true,
    retailPricesIncludeTax: true,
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
}
