export { ChannelList } from './channel-list'
export type { ChatFilter } from './channel-sections'
