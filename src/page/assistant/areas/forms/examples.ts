export const FORMS_EXAMPLES = {}
