export const HOTEL_PROPERTY_EXAMPLES = {}
