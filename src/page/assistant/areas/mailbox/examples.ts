/**
 * Holds no entries; the mailbox intents hand this empty object to defineIntents.
 */
export const MAILBOX_EXAMPLES = {}
