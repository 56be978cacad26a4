import type { AppRecord } from '../app-record'

export const FOLLOW: AppRecord = {
  key: 'follow',
  slug: 'follow',
  accent: '#A14F00',
  icon: 'bell-ring',
  nav: [
    {
      navKey: 'dashboard',
      icon: 'layout-dashboard',
      permission: 'follow.dashboard.read',
      group: 'overview',
      home: true,
      mobile: true,
    },
    { navKey: 'my-follow-ups', icon: 'bell', permission: 'follow.followups.read', group: 'work', mobile: true },
    { navKey: 'due-today', icon: 'calendar-check', permission: 'follow.followups.read', group: 'work', mobile: true },
    { navKey: 'overdue', icon: 'clock-alert', permission: 'follow.followups.read', group: 'work', mobile: true },
    { navKey: 'all-follow-ups', icon: 'list-checks', permission: 'follow.followups.read', group: 'work' },
    { navKey: 'reminders', icon: 'bell-ring', permission: 'follow.reminders.read', group: 'work', mobile: true },
    { navKey: 'rules', icon: 'list-checks', permission: 'follow.rules.read', group: 'automation' },
    { navKey: 'routing', icon: 'split', permission: 'follow.routing.read', group: 'automation' },
    { navKey: 'templates', icon: 'layout-template', permission: 'follow.templates.read', group: 'automation' },
    { navKey: 'escalations', icon: 'trending-up', permission: 'follow.escalations.read', group: 'automation' },
    { navKey: 'reports', icon: 'chart-column', permission: 'follow.reports.read', group: 'analysis' },
  ],
}
