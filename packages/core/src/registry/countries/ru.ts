/*
 * Russia's conventions as one constant record, with a reduced tax rate and a temporary zero rate
 * for room nights.
 */
import type { CountryPack } from '../country-pack'
import { UNCITED, vat } from './profiles'

/**
 * The rates come out as 22 (default), 10, zero and exempt. Room nights are at 0 from 2022-07-01 to
 * 2030-12-31, both days included, and fall back to 'standard', 22, on 2031-01-01. The group in the
 * tax number pattern keeps both anchors on both lengths, so 10 or 12 digits pass and 11 fail. The
 * 28 leave days are calendar days, unlike the working days of most packs.
 */
export const RU: CountryPack = {
  code: 'RU',
  englishName: 'Russia',
  nativeName: 'Россия',
  currency: 'RUB',
  currencyPrecision: 2,
  defaultLocale: 'ru',
  timeZone: 'Europe/Moscow',
  phoneCode: '+7',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'none',
    source: UNCITED,
  },
  tax: vat(22, 'НДС', 'ИНН', {
    lowerRates: [{ key: 'reduced', labelKey: 'tax.rate.reduced', percent: 10 }],
    taxIdPattern: '^(\\d{10}|\\d{12})$',
  }),
  eInvoicing: {
    required: false,
    regime: 'ЭДО / УПД',
    model: 'exchange',
    qrCode: false,
    arabicRequired: false,
    digitalSignature: true,
  },
  payroll: {
    socialInsuranceEmployeePercent: 0,
    socialInsuranceEmployerPercent: 30,
    incomeTaxWithheld: true,
    endOfServiceGratuity: false,
    wageProtectionSystem: false,
    minimumAnnualLeaveDays: 28,
  },
  hospitality: {
    accommodationRateKey: 'standard',
    accommodationRateWindow: { rateKey: 'zero', from: '2022-07-01', to: '2030-12-31', source: UNCITED },
    guestRegistrationRequired: true,
    guestRegistrationAuthority: 'МВД migration registration',
    idScanMandatory: true,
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
    'Online cash registers (онлайн-касса) transmit every sale to the tax authority in real time.',
    'Foreign guests must be registered for migration purposes at check-in.',
  ],
}
