export const PLATFORM_HELP_EXAMPLES = {}
