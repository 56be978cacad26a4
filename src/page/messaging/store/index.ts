export {
  useChat,
  useChatActions,
  useChatSubscribe,
  useDeletionsIn,
  useMessagesIn,
  useOptionalChat,
  useRepliesTo,
  useRetainStream,
} from './context'
export { MeetingsChatProvider } from './provider'
export { ChatStallBanner } from './stall-banner'
