export const OFFICE_EXAMPLES = {}
