export const HR_PAYROLL_EXAMPLES = {}
