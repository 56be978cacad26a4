export const LOGISTICS_EXAMPLES = {}
