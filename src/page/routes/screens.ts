import { CHAT_PATH } from './links'

/** Where every person starts, and where an address leads that no screen has. */
export const START_ROUTE = CHAT_PATH

export type ScreenName =
  | 'dashboard'
  | 'chat'
  | 'upcoming'
  | 'calendar'
  | 'notes'
  | 'rooms'
  | 'meeting'
  | 'schedule'
  | 'actionItems'
  | 'outside'
