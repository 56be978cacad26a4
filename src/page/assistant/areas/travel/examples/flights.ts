export const TRAVEL_FLIGHTS_EXAMPLES = {}
