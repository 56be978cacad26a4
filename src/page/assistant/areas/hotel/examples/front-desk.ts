/**
 * Gives the front desk intents an empty set of example sentences.
 */
export const HOTEL_FRONT_DESK_EXAMPLES = {}
