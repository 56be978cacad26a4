export const CONTACTS_EXAMPLES = {}
