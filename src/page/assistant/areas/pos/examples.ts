export const POS_EXAMPLES = {}
