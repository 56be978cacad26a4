import type { PayeScheme } from '../country-payroll'
import { UNCITED } from './profiles'

/** Pay as you earn, by tax year (6 April to 5 April). */
export const GB_PAYE: PayeScheme = {
  kind: 'gb_paye',
  years: [
    {
      taxYear: '2026-27',
      from: '2026-04-06',
      to: '2027-04-05',
      defaultTaxCode: '1257L',
      bands: [
        { upToAnnualMinor: 37_700_00, percent: 20 },
        { upToAnnualMinor: 125_140_00, percent: 40 },
        { upToAnnualMinor: null, percent: 45 },
      ],
      scottishBands: [
        { upToAnnualMinor: 3_967_00, percent: 19 },
        { upToAnnualMinor: 16_956_00, percent: 20 },
        { upToAnnualMinor: 31_092_00, percent: 21 },
        { upToAnnualMinor: 62_430_00, percent: 42 },
        { upToAnnualMinor: 125_140_00, percent: 45 },
        { upToAnnualMinor: null, percent: 48 },
      ],
      ni: {
        weekly: { lel: 129_00, pt: 242_00, st: 96_00, uel: 967_00, ust: 967_00 },
        monthly: { lel: 559_00, pt: 1_048_00, st: 417_00, uel: 4_189_00, ust: 4_189_00 },
        categories: {
          A: { employeeMainPercent: 8, employeeUpperPercent: 2, employerBelowUstPercent: 15, employerAbovePercent: 15 },
          // Married women and widows with the reduced-rate election.
          B: {
            employeeMainPercent: 1.85,
            employeeUpperPercent: 2,
            employerBelowUstPercent: 15,
            employerAbovePercent: 15,
          },
          // Over State Pension age.
          C: { employeeMainPercent: 0, employeeUpperPercent: 0, employerBelowUstPercent: 15, employerAbovePercent: 15 },
          // Apprentices under 25.
          H: { employeeMainPercent: 8, employeeUpperPercent: 2, employerBelowUstPercent: 0, employerAbovePercent: 15 },
          // Paying in another employment.
          J: { employeeMainPercent: 2, employeeUpperPercent: 2, employerBelowUstPercent: 15, employerAbovePercent: 15 },
          // Under 21.
          M: { employeeMainPercent: 8, employeeUpperPercent: 2, employerBelowUstPercent: 0, employerAbovePercent: 15 },
          // Veterans in their first civilian employment.
          V: { employeeMainPercent: 8, employeeUpperPercent: 2, employerBelowUstPercent: 0, employerAbovePercent: 15 },
          // Under 21 and paying in another employment.
          Z: { employeeMainPercent: 2, employeeUpperPercent: 2, employerBelowUstPercent: 0, employerAbovePercent: 15 },
        },
      },
      employmentAllowanceAnnualMinor: 10_500_00,
      studentLoans: {
        plan1: { annualMinor: 26_900_00, weeklyMinor: 517_30, monthlyMinor: 2_241_66, percent: 9 },
        plan2: { annualMinor: 29_385_00, weeklyMinor: 565_09, monthlyMinor: 2_448_75, percent: 9 },
        plan4: { annualMinor: 33_795_00, weeklyMinor: 649_90, monthlyMinor: 2_816_25, percent: 9 },
        plan5: { annualMinor: 25_000_00, weeklyMinor: 480_76, monthlyMinor: 2_083_33, percent: 9 },
        postgraduate: { annualMinor: 21_000_00, weeklyMinor: 403_84, monthlyMinor: 1_750_00, percent: 6 },
      },
      autoEnrolment: {
        weekly: { lower: 120_00, upper: 967_00, trigger: 192_00 },
        monthly: { lower: 520_00, upper: 4_189_00, trigger: 833_00 },
        source: UNCITED,
      },
      source: UNCITED,
    },
  ],
}
