export const INSIGHT_EXAMPLES = {}
