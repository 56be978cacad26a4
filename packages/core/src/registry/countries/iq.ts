import type { CountryPack } from '../country-pack'
import { NO_EINVOICING, NO_TAX, UNCITED } from './profiles'

export const IQ: CountryPack = {
  code: 'IQ',
  englishName: 'Iraq',
  nativeName: 'العراق',
  currency: 'IQD',
  currencyPrecision: 3,
  defaultLocale: 'ar',
  timeZone: 'Asia/Baghdad',
  phoneCode: '+964',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'none',
    source: UNCITED,
  },
  tax: {
    ...NO_TAX,
    system: 'sales_tax',
    localName: 'ضريبة المبيعات',
    rates: [
      { key: 'none', labelKey: 'tax.rate.zero', percent: 0, isDefault: true },
      { key: 'hospitality', labelKey: 'tax.rate.hospitality', percent: 10 },
    ],
  },
  eInvoicing: NO_EINVOICING,
  payroll: {
    socialInsuranceEmployeePercent: 5,
    socialInsuranceEmployerPercent: 12,
    incomeTaxWithheld: true,
    endOfServiceGratuity: false,
    wageProtectionSystem: false,
    minimumAnnualLeaveDays: 20,
  },
  hospitality: {
    accommodationRateKey: 'hospitality',
    tourismFeePercent: 10,
    guestRegistrationRequired: true,
    idScanMandatory: true,
  },
  retail: {
    fiscalDeviceRequired: false,
    taxBreakdownOnReceipt: false,
  },
  calendar: {
    weekStartsOn: 6,
    weekendDays: [5, 6],
    fiscalYearStart: '01-01',
    usesHijriHolidays: true,
    showHijriDates: true,
    defaultDateFormat: 'dd/MM/yyyy',
    defaultDisplayCalendar: 'gregory',
  },
  notes: ['The dinar has three minor digits — money is stored to fils, not cents.'],
}
