export const PLATFORM_NOTES_EXAMPLES = {}
