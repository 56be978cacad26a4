import type { CountryPack } from '../country-pack'
import { NO_EINVOICING, vat } from './profiles'

/** The default pack, used until a company's country is set. */
export const GENERIC: CountryPack = {
  code: 'ZZ',
  englishName: 'Other',
  nativeName: 'Other',
  currency: 'USD',
  currencyPrecision: 2,
  defaultLocale: 'en',
  timeZone: 'UTC',
  phoneCode: '+',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'notResearched',
    source: 'Without a country there is no rule to research, and nothing is marked.',
  },
  tax: vat(0, 'Tax', 'Tax ID'),
  eInvoicing: NO_EINVOICING,
  payroll: {
    socialInsuranceEmployeePercent: 0,
    socialInsuranceEmployerPercent: 0,
    incomeTaxWithheld: false,
    endOfServiceGratuity: false,
    wageProtectionSystem: false,
    minimumAnnualLeaveDays: 20,
  },
  hospitality: {
    guestRegistrationRequired: false,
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
    defaultDateFormat: null,
    defaultDisplayCalendar: null,
  },
  notes: ['No country pack yet — every rule here is a neutral default the customer can adjust.'],
  unconfigured: true,
}
