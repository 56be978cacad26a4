/**
 * Supplies intents.ts with the follow area's example sentences, currently none.
 */
export const FOLLOW_EXAMPLES = {}
