/**
 * A map without example sentences for the travel area's dockets.
 */
export const TRAVEL_DOCKETS_EXAMPLES = {}
