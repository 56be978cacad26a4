/*
 * Supplies the Palestinian conventions as one constant record that is assembled once, when the
 * module loads. The tax profile comes from the shared helper with two overrides, and several
 * holidays are shared feast constants mixed with two local ones written in place. Income tax bands
 * travel together with a status that says whether they may be used: while `confirmed` is false,
 * payroll is not to apply them. Leave, working hours and filing dates are plain data, so any
 * arithmetic on them belongs to whoever reads the record.
 */
import type { CountryPack } from '../country-pack'
import {
  CHRISTMAS_DAY,
  EID_AL_ADHA,
  EID_AL_FITR,
  HIJRI_NEW_YEAR,
  ISRA_AND_MIRAJ,
  NEW_YEAR,
  PROPHETS_BIRTHDAY,
} from './feasts'
import { NO_EINVOICING, UNCITED, vat } from './profiles'

/**
 * The bands must rise, with the null bound last, and already include the exemption, so deducting
 * it again would count it twice. An income of 200,000 gives 0 on the first 36,000, 3,750 on the
 * next 75,000, 7,500 on the next 75,000 and 2,100 on the last 14,000: 13,350 in all. The daily 450
 * minutes are 2700 over 6 days, so change them together. Leave rises from 14 to 21 days after five
 * completed years. The VAT return for March is due on 15 April. Monthly filing replaces the
 * helper's quarterly default, and the 18 percent rate lands after exempt.
 */
export const PS: CountryPack = {
  code: 'PS',
  englishName: 'Palestine',
  nativeName: 'فلسطين',
  currency: 'ILS',
  currencyPrecision: 2,
  defaultLocale: 'ar',
  timeZone: 'Asia/Hebron',
  phoneCode: '+970',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'originalPrintedOnce',
    source: UNCITED,
    originalLabelKey: 'company.documents.mark.original',
    copyLabelKey: 'company.documents.mark.copy',
    emailedDocumentIsOriginal: false,
  },
  tax: vat(16, 'ضريبة القيمة المضافة', 'Tax Number', {
    filingFrequency: 'monthly',
    specialRates: [{ key: 'imported', labelKey: 'tax.rate.imported', percent: 18 }],
  }),
  eInvoicing: NO_EINVOICING,
  payroll: {
    // Nothing is owed on either side.
    socialInsuranceEmployeePercent: 0,
    socialInsuranceEmployerPercent: 0,
    incomeTaxWithheld: true,
    // Each bound is the statute's plus the personal exemption of 36,000 shekels, which is the first band.
    incomeTaxBands: [
      { upToAnnualMinor: 36_000_00, percent: 0 },
      { upToAnnualMinor: 111_000_00, percent: 5 },
      { upToAnnualMinor: 186_000_00, percent: 10 },
      { upToAnnualMinor: null, percent: 15 },
    ],
    incomeTaxBandsStatus: {
      confirmed: false,
      taxYear: 2026,
      currency: 'ILS',
      statedOn: '2026-08-12',
      legalReference: UNCITED,
      confirmedBy: null,
      confirmedByLicence: null,
      confirmedByFirm: null,
      confirmedOn: null,
    },
    endOfServiceGratuity: true,
    wageProtectionSystem: false,
    minimumAnnualLeaveDays: 14,
    annualLeaveServiceSteps: [{ fromYears: 5, days: 21 }],
    statutoryLeaveTypes: ['hajj', 'marriage', 'bereavement'],
    leaveTypeDefaults: {
      hajj: { requiresServiceYears: 5, entitlementDays: 14, oncePerEmployment: true, source: UNCITED },
      sick: { paidDaysCeiling: 14, halfPayDays: 14, reducedPayPercent: 50, source: UNCITED },
    },
    standardWorkingHours: {
      ordinaryMinutesPerDay: 450,
      ordinaryMinutesPerWeek: 2700,
      ordinaryDaysPerWeek: 6,
      source: 'Only the weekly figure is statutory; the daily one spreads it over six days.',
    },
    overtime: { weekdayPercent: 150, restDayPercent: 150, publicHolidayPercent: 150, source: UNCITED },
  },
  hospitality: {
    accommodationRateKey: 'standard',
    guestRegistrationRequired: false,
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
  holidays: {
    researchedOn: '2026-11-08',
    scopeNote: 'No Easter holidays, and none on 7 January. No moving feast carries a length in days.',
    observances: [
      NEW_YEAR,
      { key: 'labour_day', names: { en: 'Labour Day', ar: 'عيد العمال' }, rule: 'fixed', month: 5, day: 1 },
      {
        key: 'independence_day',
        names: { en: 'Independence Day', ar: 'عيد الاستقلال' },
        rule: 'fixed',
        month: 11,
        day: 15,
      },
      CHRISTMAS_DAY,
      EID_AL_FITR,
      EID_AL_ADHA,
      HIJRI_NEW_YEAR,
      PROPHETS_BIRTHDAY,
      ISRA_AND_MIRAJ,
    ],
  },
  filingCalendar: {
    researchedOn: '2026-09-21',
    scopeNote: 'No withholding or payroll return is declared.',
    obligations: [
      { kind: 'vat_return', cadence: 'monthly', dueMonthsAfterPeriodEnd: 1, dueDayOfMonth: 15, source: UNCITED },
      { kind: 'income_tax_return', cadence: 'annual', dueMonthsAfterPeriodEnd: 4, dueDayOfMonth: 30, source: UNCITED },
    ],
  },
  notes: ['Businesses commonly trade in JOD and USD at once — multi-currency is on by default.'],
}
