/**
 * Supplies no example phrases for the projects area; the map is empty.
 */
export const PROJECTS_EXAMPLES = {}
