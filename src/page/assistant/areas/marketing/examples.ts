/**
 * Holds no entries, so it adds no example sentences for marketing.
 */
export const MARKETING_EXAMPLES = {}
