export const HR_TIME_EXAMPLES = {}
