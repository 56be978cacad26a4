export const HR_PEOPLE_EXAMPLES = {}
