export { useChatDrawer } from './drawer-context'
export { MeetingsChatScope } from './meetings-chat-scope'
