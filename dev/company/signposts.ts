import type { NewNotification } from './area'

const signpost = (screen: string, titleKey: string): NewNotification => ({
  titleKey,
  targetRoute: `/app/meetings/${screen}`,
  app: 'meetings',
})

/** Notifications that lead to the screens which no control of the program leads to. */
export const SIGNPOSTS = {
  dashboard: signpost('dashboard', 'nav.meetings.dashboard'),
  rooms: signpost('rooms', 'nav.meetings.rooms'),
  outside: signpost('outside', 'meetings.chat.list.outside'),
}
