import type { Day, PayrollProfile } from './country-payroll'

/**
 * One country's conventions of trade and law. Money is a whole number of the currency's smallest unit (written
 * `45_000_00` for 45,000.00), a percentage a plain number, a weekday 0 (Sunday) to 6. A field that a pack lacks says
 * nothing; zero, false and an empty list are known values. `source` and `scopeNote` are for whoever checks the data.
 */
export interface CountryPack {
  /** ISO 3166 alpha-2, or `ZZ` for no country in particular. */
  readonly code: string
  readonly englishName: string
  readonly nativeName: string
  readonly currency: string
  /** Minor digits of the currency. */
  readonly currencyPrecision: number
  readonly defaultLocale: 'ar' | 'tr' | 'ru' | 'fr' | 'es' | 'de' | 'en'
  readonly timeZone: string
  readonly phoneCode: string
  readonly documentCopies: DocumentCopyProfile
  readonly taxInvoice?: TaxInvoiceProfile
  readonly tax: TaxProfile
  readonly eInvoicing: EInvoicingProfile
  readonly payroll: PayrollProfile
  readonly hospitality: HospitalityProfile
  readonly retail: RetailProfile
  readonly calendar: CalendarProfile
  readonly holidays?: HolidayCalendar
  readonly filingCalendar?: FilingCalendar
  readonly notes?: readonly string[]
  /** Stands in for a country that nobody has named. */
  readonly unconfigured?: true
}

/** `MM-DD` */
type MonthDay = string
export type Weekday = 0 | 1 | 2 | 3 | 4 | 5 | 6

/** How printed originals and copies are told apart. */
export interface DocumentCopyProfile {
  readonly researchedOn: Day
  readonly rule:
    | 'none'
    | 'markEachCopy'
    | 'originalPrintedOnce'
    | 'originalToBuyerCopyRetained'
    | 'foundNotModelled'
    | 'notResearched'
  readonly source: string
  readonly originalLabelKey?: string
  readonly copyLabelKey?: string
  readonly emailedDocumentIsOriginal?: boolean
}

/** What a full tax invoice has to carry. */
export interface TaxInvoiceProfile {
  readonly researchedOn: Day
  readonly source: string
  /** The title of an invoice to a buyer who is not taxable. */
  readonly simplifiedTitle: 'simplifiedTaxInvoice' | 'taxInvoice'
  readonly buyerTaxNumberWhenRegistered: boolean
  readonly lineTax: boolean
  readonly supplyDate: boolean
  readonly localCurrencyTax: boolean
}

export interface TaxProfile {
  readonly system: 'vat' | 'gst' | 'sales_tax' | 'none'
  readonly localName: string
  readonly taxIdLabel: string
  /** A regular expression for the whole number. */
  readonly taxIdPattern?: string
  readonly filingFrequency: 'monthly' | 'quarterly' | 'annual' | 'varies'
  readonly reverseCharge: boolean
  readonly withholdingTax: boolean
  readonly rates: readonly TaxRate[]
}

export interface TaxRate {
  readonly key: string
  readonly labelKey: string
  readonly percent: number
  readonly isDefault?: true
}

export interface EInvoicingProfile {
  readonly required: boolean
  readonly regime?: string
  readonly model?: 'clearance' | 'exchange' | 'reporting'
  readonly qrCode: boolean
  readonly qrIssuedBy?: 'seller'
  readonly arabicRequired: boolean
  readonly digitalSignature: boolean
}

export interface HospitalityProfile {
  /** The tax rate of room nights; without it the default rate. */
  readonly accommodationRateKey?: string
  readonly accommodationRateWindow?: AccommodationRateWindow
  readonly tourismFeePercent?: number
  readonly tourismFeeWindow?: TourismFeeWindow
  readonly municipalityFeePercent?: number
  readonly perRoomNightFeeMinor?: number
  readonly guestRegistrationRequired: boolean
  readonly guestRegistrationAuthority?: string
  readonly idScanMandatory: boolean
}

/** `from` and `to` are inclusive. */
export interface AccommodationRateWindow {
  readonly rateKey: string
  readonly from: Day
  readonly to: Day
  readonly source: string
}

/** `from` and `to` are inclusive. */
export interface TourismFeeWindow {
  readonly percent: number
  readonly from: Day
  readonly to: Day
  readonly source: string
}

export interface RetailProfile {
  /** Sales go through a certified device. */
  readonly fiscalDeviceRequired: boolean
  readonly taxBreakdownOnReceipt: boolean
  readonly retailPricesIncludeTax?: true
}

export interface CalendarProfile {
  readonly weekStartsOn: Weekday
  readonly weekendDays: readonly Weekday[]
  /** Of a company, not of the state. */
  readonly fiscalYearStart: MonthDay
  readonly usesHijriHolidays: boolean
  readonly showHijriDates: boolean
  /** Null leaves it to the language. */
  readonly defaultDateFormat: 'dd/MM/yyyy' | 'dd.MM.yyyy' | 'MM/dd/yyyy' | null
  readonly defaultDisplayCalendar: 'gregory' | 'gregory+islamic-umalqura' | null
}

export interface HolidayCalendar {
  readonly researchedOn: Day
  /** For later years no substitute day has been proclaimed yet. */
  readonly confirmedThroughYear?: number
  readonly scopeNote: string
  readonly observances: readonly HolidayObservance[]
}

/** One day. */
export type HolidayObservance = {
  readonly key: string
  readonly names: { readonly en: string; readonly ar?: string; readonly tr?: string }
} & HolidayRule

export type HolidayRule =
  | {
      readonly rule: 'fixed'
      readonly month: number
      readonly day: number
      /** On a weekend, the next day that is neither a weekend day nor a holiday; earlier entries choose first. */
      readonly substitute?: 'nextWeekday'
    }
  /** The date is announced each year. */
  | { readonly rule: 'moves'; readonly movesWith: 'hijri' }
  | { readonly rule: 'easter'; readonly offsetDays: number }
  /** `ordinal` -1 is the last one of the month. */
  | { readonly rule: 'nthWeekday'; readonly month: number; readonly weekday: Weekday; readonly ordinal: 1 | -1 }

export interface FilingCalendar {
  readonly researchedOn: Day
  readonly scopeNote: string
  readonly obligations: readonly FilingObligation[]
}

export type FilingObligation = {
  readonly kind:
    | 'vat_return'
    | 'withholding_return'
    | 'excise_return'
    | 'zakat'
    | 'income_tax_return'
    | 'personal_income_return'
    | 'payroll_return'
  readonly cadence: 'monthly' | 'bimonthly' | 'quarterly' | 'annual'
  /** The periods run from this day, whatever the company's own year. */
  readonly fixedYearStart?: MonthDay
  readonly source: string
} & (
  | {
      readonly dueMonthsAfterPeriodEnd: number
      /** A day beyond the end of the month means its last day. */
      readonly dueDayOfMonth: number
    }
  | { readonly dueDaysAfterPeriodEnd: number }
)
