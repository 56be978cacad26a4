import type { CountryPack } from '../country-pack'
import { NO_EINVOICING, UNCITED, vat } from './profiles'

export const BH: CountryPack = {
  code: 'BH',
  englishName: 'Bahrain',
  nativeName: 'البحرين',
  currency: 'BHD',
  currencyPrecision: 3,
  defaultLocale: 'ar',
  timeZone: 'Asia/Bahrain',
  phoneCode: '+973',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'markEachCopy',
    source: 'Every copy of a tax invoice is marked as a duplicate, and input tax is deducted on the original only.',
    originalLabelKey: 'company.documents.mark.original',
    copyLabelKey: 'company.documents.mark.duplicate',
    emailedDocumentIsOriginal: true,
  },
  tax: vat(10, 'ضريبة القيمة المضافة', 'VAT Account Number'),
  eInvoicing: NO_EINVOICING,
  payroll: {
    socialInsuranceEmployeePercent: 7,
    socialInsuranceEmployerPercent: 12,
    socialInsuranceCoverage: {
      appliesTo: 'nationals',
      nonNationals: [
        {
          employeePercent: 1,
          employerPercent: 3,
          source: 'Work injury 3 % for the employer, unemployment 1 % for the employee.',
        },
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
    tourismFeePercent: 10,
    perRoomNightFeeMinor: 3000,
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
  filingCalendar: {
    researchedOn: '2026-09-27',
    scopeNote: 'Value-added tax only. The move of a deadline from a holiday to the next working day is not applied.',
    obligations: [
      { kind: 'vat_return', cadence: 'quarterly', dueMonthsAfterPeriodEnd: 1, dueDayOfMonth: 31, source: UNCITED },
      { kind: 'vat_return', cadence: 'monthly', dueMonthsAfterPeriodEnd: 1, dueDayOfMonth: 31, source: UNCITED },
    ],
  },
}
