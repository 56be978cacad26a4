export { MessageComposer, type MessageComposerProps } from './message-composer'
export { formatDuration } from './format-duration'
