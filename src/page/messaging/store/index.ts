export {
  MeetingsChatContext,
  useChat,
  useMessagesIn,
  useOptionalChat,
  useRepliesTo,
  useRetainStream,
  type ChatStore,
  type SendOptions,
} from './context'
export { MeetingsChatProvider } from './provider'
export { ChatStallBanner } from './stall-banner'
