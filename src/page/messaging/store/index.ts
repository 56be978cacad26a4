export {
  useChat,
  useChatActions,
  useChatSubscribe,
  useMessagesIn,
  useOptionalChat,
  useRepliesTo,
  useRetainStream,
} from './context'
export { MeetingsChatProvider } from './provider'
export { ChatStallBanner } from './stall-banner'
