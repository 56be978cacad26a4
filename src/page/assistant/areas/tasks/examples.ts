export const TASKS_EXAMPLES = {}
