import type { AppRecord } from '../app-record'

export const MEETINGS: AppRecord = {
  key: 'meetings',
  slug: 'meetings',
  accent: '#7C3AED',
  icon: 'presentation',
  nav: [
    {
      navKey: 'dashboard',
      icon: 'layout-dashboard',
      permission: 'meetings.dashboard.read',
      group: 'overview',
      home: true,
      mobile: true,
    },
    { navKey: 'chat', icon: 'messages-square', permission: 'meetings.chat.read', group: 'work', mobile: true },
    { navKey: 'upcoming', icon: 'calendar-clock', permission: 'meetings.meetings.read', group: 'work', mobile: true },
    { navKey: 'calendar', icon: 'calendar-days', permission: 'meetings.meetings.read', group: 'work', mobile: true },
    { navKey: 'notes', icon: 'notebook-pen', permission: 'meetings.notes.read', group: 'work', mobile: true },
    { navKey: 'rooms', icon: 'door-open', permission: 'meetings.rooms.read', group: 'resources' },
  ],
}
