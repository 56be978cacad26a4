/**
 * Supplies no example phrases for the rental area; the map is empty.
 */
export const RENTAL_EXAMPLES = {}
