/**
 * Stays empty: CRM intents get no sample phrases from here.
 */
export const CRM_EXAMPLES = {}
