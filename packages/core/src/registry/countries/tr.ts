/*
 * Supplies Türkiye's conventions as one constant record, built when the module loads. The shared
 * helper makes the tax profile, and the extras passed to it add two lower rates and replace its
 * filing and withholding defaults. Some values hold only for a time: the wage ceiling has a start
 * date, and the tourism fee has a window that overrides the normal percentage. Readers therefore
 * need the date of the wage or the stay before they pick a number. Holidays are written out here
 * because they carry Turkish names, and the two feasts have no month or day, since their dates are
 * announced each year.
 */
import type { CountryPack } from '../country-pack'
import { UNCITED, vat } from './profiles'

/**
 * The rates are 20 (default), 10, 1, zero and exempt, and room nights use 'reduced', so a night of
 * 1,000 bears 100. The tourism fee is 2 percent up to 2026-04-30, 1 from 2026-05-01 to 2026-12-31
 * inclusive, and 2 again afterwards. The wage ceiling is 9 times 33,030, or 297,270.00, in kuruş:
 * a monthly wage of 400,000 is insured on 297,270 only, and the employee's 15 percent is
 * 44,590.50. When the minimum wage changes, that product has to be worked out anew. Hijri holidays
 * count although Hijri dates stay hidden.
 */
export const TR: CountryPack = {
  code: 'TR',
  englishName: 'Türkiye',
  nativeName: 'Türkiye',
  currency: 'TRY',
  currencyPrecision: 2,
  defaultLocale: 'tr',
  timeZone: 'Europe/Istanbul',
  phoneCode: '+90',
  documentCopies: {
    researchedOn: '2026-09-25',
    rule: 'markEachCopy',
    source:
      'Every document says which copy it is: what goes to the buyer is the original, what the issuer keeps is the copy.',
    originalLabelKey: 'company.documents.mark.original',
    copyLabelKey: 'company.documents.mark.copy',
    emailedDocumentIsOriginal: true,
  },
  tax: vat(20, 'KDV', 'Vergi Kimlik No', {
    filingFrequency: 'monthly',
    withholdingTax: true,
    lowerRates: [
      { key: 'reduced', labelKey: 'tax.rate.reduced', percent: 10 },
      { key: 'super_reduced', labelKey: 'tax.rate.superReduced', percent: 1 },
    ],
    taxIdPattern: '^\\d{10,11}$',
  }),
  eInvoicing: {
    required: true,
    regime: 'e-Fatura / e-Arşiv',
    model: 'clearance',
    qrCode: false,
    arabicRequired: false,
    digitalSignature: true,
  },
  payroll: {
    // Pension 9, health 5, unemployment 1.
    socialInsuranceEmployeePercent: 15,
    // Pension 12, short-term risk 2.25, health 7.5, unemployment 2, less the incentive of 2 outside manufacturing.
    socialInsuranceEmployerPercent: 21.75,
    socialInsuranceCoverage: {
      appliesTo: 'everyone',
      wageCeilings: [
        {
          effectiveFrom: '2026-01-01',
          baseCapMonthlyMinor: 297_270_00,
          source: 'Nine times the gross monthly minimum wage of ₺33,030.',
        },
      ],
      source: UNCITED,
    },
    incomeTaxWithheld: true,
    endOfServiceGratuity: true,
    wageProtectionSystem: false,
    minimumAnnualLeaveDays: 14,
  },
  hospitality: {
    accommodationRateKey: 'reduced',
    tourismFeePercent: 2,
    tourismFeeWindow: { percent: 1, from: '2026-05-01', to: '2026-12-31', source: UNCITED },
    guestRegistrationRequired: true,
    guestRegistrationAuthority: 'KBS (Kimlik Bildirim Sistemi)',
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
    usesHijriHolidays: true,
    showHijriDates: false,
    defaultDateFormat: 'dd.MM.yyyy',
    defaultDisplayCalendar: 'gregory',
  },
  holidays: {
    researchedOn: '2026-09-10',
    scopeNote: 'Whole days only: the afternoons of 28 October and before each of the two feasts are left out.',
    observances: [
      { key: 'new_year', names: { en: "New Year's Day", tr: 'Yılbaşı' }, rule: 'fixed', month: 1, day: 1 },
      {
        key: 'national_sovereignty_day',
        names: { en: "National Sovereignty and Children's Day", tr: 'Ulusal Egemenlik ve Çocuk Bayramı' },
        rule: 'fixed',
        month: 4,
        day: 23,
      },
      {
        key: 'labour_day',
        names: { en: 'Labour and Solidarity Day', tr: 'Emek ve Dayanışma Günü' },
        rule: 'fixed',
        month: 5,
        day: 1,
      },
      {
        key: 'ataturk_youth_and_sports_day',
        names: { en: 'Commemoration of Atatürk, Youth and Sports Day', tr: "Atatürk'ü Anma, Gençlik ve Spor Bayramı" },
        rule: 'fixed',
        month: 5,
        day: 19,
      },
      {
        key: 'democracy_day',
        names: { en: 'Democracy and National Unity Day', tr: 'Demokrasi ve Millî Birlik Günü' },
        rule: 'fixed',
        month: 7,
        day: 15,
      },
      { key: 'victory_day', names: { en: 'Victory Day', tr: 'Zafer Bayramı' }, rule: 'fixed', month: 8, day: 30 },
      {
        key: 'republic_day',
        names: { en: 'Republic Day', tr: 'Cumhuriyet Bayramı' },
        rule: 'fixed',
        month: 10,
        day: 29,
      },
      { key: 'eid_al_fitr', names: { en: 'Eid al-Fitr', tr: 'Ramazan Bayramı' }, rule: 'moves', movesWith: 'hijri' },
      { key: 'eid_al_adha', names: { en: 'Eid al-Adha', tr: 'Kurban Bayramı' }, rule: 'moves', movesWith: 'hijri' },
    ],
  },
  notes: [
    'POS sales must go through a certified fiscal device (ÖKC).',
    'Hotels report every guest to KBS within 24 hours of check-in.',
  ],
}
