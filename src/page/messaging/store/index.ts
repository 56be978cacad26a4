export { useChat, useMessagesIn, useOptionalChat, useRepliesTo, useRetainStream } from './context'
export { MeetingsChatProvider } from './provider'
export { ChatStallBanner } from './stall-banner'
