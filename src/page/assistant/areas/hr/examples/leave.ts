export const HR_LEAVE_EXAMPLES = {}
