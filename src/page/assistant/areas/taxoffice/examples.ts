/**
 * A map without example sentences, handed to defineIntents for the tax office.
 */
export const TAXOFFICE_EXAMPLES = {}
