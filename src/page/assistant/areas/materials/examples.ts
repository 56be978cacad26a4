/**
 * Supplies an empty set of example phrases for the materials intents.
 */
export const MATERIALS_EXAMPLES = {}
