/** The assistant's task that suggests replies, for both kinds of chat. */
export const REPLY_TASK_PATH = '/ai/assist/chat.reply'

/** The server accepts only a whole, positive number of milliseconds. */
export const wholeDuration = (durationMs: number) => Math.max(1, Math.round(durationMs))
