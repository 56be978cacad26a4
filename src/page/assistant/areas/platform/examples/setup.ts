export const PLATFORM_SETUP_EXAMPLES = {}
