/** `YYYY-MM-DD` */
export type Day = string

export interface PayrollProfile {
  readonly socialInsuranceEmployeePercent: number
  readonly socialInsuranceEmployerPercent: number
  /** Refines the two flat rates by person, date and wage. */
  readonly socialInsuranceCoverage?: SocialInsuranceCoverage
  readonly incomeTaxWithheld: boolean
  readonly incomeTaxBands?: readonly IncomeTaxBand[]
  readonly incomeTaxBandsStatus?: IncomeTaxBandsStatus
  /** Income tax is worked out on what is left after the employee's social insurance. */
  readonly incomeTaxAfterSocialInsurance?: true
  readonly levies?: readonly PayrollLevy[]
  readonly payeScheme?: PayeScheme
  readonly endOfServiceGratuity: boolean
  readonly wageProtectionSystem: boolean
  readonly salaryFileFormat?: 'uae_sif'
  /** Working days; calendar days in Russia and Spain. */
  readonly minimumAnnualLeaveDays: number
  readonly annualLeaveServiceSteps?: readonly AnnualLeaveStep[]
  readonly statutoryLeaveTypes?: readonly StatutoryLeaveType[]
  readonly leaveTypeDefaults?: LeaveTypeDefaults
  readonly standardWorkingHours?: StandardWorkingHours
  readonly overtime?: OvertimeRates
}

export type StatutoryLeaveType =
  | 'hajj'
  | 'marriage'
  | 'paternity'
  | 'bereavement'
  | 'shared_parental'
  | 'parental_bereavement'
  | 'carers'

export interface AnnualLeaveStep {
  /** Completed years of service. */
  readonly fromYears: number
  readonly days: number
}

/** The rules that a company starts from, by the key of the leave type. */
export type LeaveTypeDefaults = Readonly<Record<string, LeaveTypeRules>>

export interface LeaveTypeRules {
  readonly requiresServiceYears?: number
  readonly entitlementDays?: number
  readonly oncePerEmployment?: boolean
  readonly paidDaysCeiling?: number
  readonly halfPayDays?: number
  readonly reducedPayPercent?: number
  readonly source: string
}

export interface StandardWorkingHours {
  readonly ordinaryMinutesPerDay: number
  readonly ordinaryMinutesPerWeek: number
  readonly ordinaryDaysPerWeek: number
  readonly source: string
}

/** Percent of the ordinary hourly wage. The night window is in minutes after midnight and may run across it. */
export interface OvertimeRates {
  readonly weekdayPercent: number
  readonly restDayPercent: number
  readonly publicHolidayPercent: number
  readonly nightPercent?: number
  readonly nightFromMinute?: number
  readonly nightToMinute?: number
  readonly source: string
}

export interface PayrollLevy {
  readonly key: string
  readonly employeePercent: number
  readonly source: string
}

/** The rate of the part of a year's income between the band before and `upToAnnualMinor`; null is the open top. */
export interface IncomeTaxBand {
  readonly upToAnnualMinor: number | null
  readonly percent: number
}

/** Payroll applies bands only once an accountant has confirmed them. */
export interface IncomeTaxBandsStatus {
  readonly confirmed: boolean
  readonly taxYear: number
  readonly currency: string
  readonly statedOn: Day
  readonly legalReference: string
  readonly confirmedBy: string | null
  readonly confirmedByLicence: string | null
  readonly confirmedByFirm: string | null
  readonly confirmedOn: Day | null
}

export interface SocialInsuranceCoverage {
  readonly appliesTo: 'nationals' | 'everyone'
  /** The whole fixed wage counts, allowances included. */
  readonly insurableWage?: 'allFixedPay'
  readonly nationals?: readonly SocialInsuranceTier[]
  readonly nonNationals?: readonly SocialInsuranceTier[]
  /** Nationals of the other Gulf states stay in their home state's scheme. */
  readonly gccExtension?: true
  readonly endOfServiceFor?: 'nonNationals'
  readonly payItems?: InsuredPayItems
  readonly payItemsSource?: string
  /** The wage of January counts for the whole year. */
  readonly wageBasis?: 'january'
  readonly wageBasisSource?: string
  readonly wageCeilings?: readonly WageCeiling[]
  readonly source: string
}

/** A tier without dates applies to everyone whom no dated tier covers. */
export interface SocialInsuranceTier {
  readonly effectiveFrom?: Day
  /** Only for persons first registered on or after this day. */
  readonly registeredFrom?: Day
  readonly employeePercent: number
  readonly employerPercent: number
  readonly employerPercentFrom?: EmployerPercentStep
  readonly baseFloorMonthlyMinor?: number
  readonly baseCapMonthlyMinor?: number
  readonly source: string
}

/** From this insured wage upward the employer pays this percent instead. */
export interface EmployerPercentStep {
  readonly baseMonthlyMinor: number
  readonly employerPercent: number
}

/** Which one-off payments count towards the insured wage. */
export interface InsuredPayItems {
  readonly overtime: boolean
  readonly bonus: boolean
  readonly commission: boolean
  readonly finalPay: boolean
  readonly leavePay: boolean
  readonly noticePay: boolean
  readonly gratuity: boolean
  readonly otherPay: boolean
}

export interface WageCeiling {
  readonly registeredBefore?: Day
  readonly registeredFrom?: Day
  readonly effectiveFrom?: Day
  readonly baseCapMonthlyMinor: number
  /** A wage that was already higher when the rule began stays that person's ceiling. */
  readonly keepsFrozenWage?: true
  readonly source: string
}

export interface PayeScheme {
  readonly kind: 'gb_paye'
  readonly years: readonly PayeTaxYear[]
}

export interface PayeTaxYear {
  readonly taxYear: string
  readonly from: Day
  readonly to: Day
  /** For an employee without a code, on a week 1 / month 1 basis. */
  readonly defaultTaxCode: string
  /** Both lists count pay above the personal allowance. */
  readonly bands: readonly IncomeTaxBand[]
  readonly scottishBands: readonly IncomeTaxBand[]
  readonly ni: NationalInsuranceProfile
  readonly employmentAllowanceAnnualMinor: number
  readonly studentLoans: StudentLoanPlans
  readonly autoEnrolment: AutoEnrolmentThresholds
  readonly source: string
}

export interface NationalInsuranceProfile {
  readonly weekly: NationalInsuranceThresholds
  readonly monthly: NationalInsuranceThresholds
  readonly categories: Readonly<Record<string, NationalInsuranceCategoryRates>>
}

export interface NationalInsuranceThresholds {
  /** Lower earnings limit: pay counts towards entitlement. */
  readonly lel: number
  /** Primary threshold: the employee pays above it. */
  readonly pt: number
  /** Secondary threshold: the employer pays above it. */
  readonly st: number
  /** Upper earnings limit: the employee's upper rate starts. */
  readonly uel: number
  /** Upper secondary threshold: the employer's relief ends. */
  readonly ust: number
}

export interface NationalInsuranceCategoryRates {
  readonly employeeMainPercent: number
  readonly employeeUpperPercent: number
  readonly employerBelowUstPercent: number
  readonly employerAbovePercent: number
}

export interface StudentLoanPlans {
  readonly plan1: StudentLoanPlan
  readonly plan2: StudentLoanPlan
  readonly plan4: StudentLoanPlan
  readonly plan5: StudentLoanPlan
  readonly postgraduate: StudentLoanPlan
}

/** The three thresholds are as published, not computed from each other. */
export interface StudentLoanPlan {
  readonly annualMinor: number
  readonly weeklyMinor: number
  readonly monthlyMinor: number
  readonly percent: number
}

export interface AutoEnrolmentThresholds {
  readonly weekly: AutoEnrolmentBand
  readonly monthly: AutoEnrolmentBand
  readonly source: string
}

/** Contributions are worked on pay between `lower` and `upper`; from `trigger` a worker has to be enrolled. */
export interface AutoEnrolmentBand {
  readonly lower: number
  readonly upper: number
  readonly trigger: number
}
