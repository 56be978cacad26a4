import type { AppRecord } from '../app-record'

export const TASKS: AppRecord = {
  key: 'tasks',
  slug: 'tasks',
  accent: '#15803D',
  icon: 'check-square',
  nav: [
    {
      navKey: 'my-tasks',
      icon: 'circle-check-big',
      permission: 'tasks.tasks.read',
      group: 'work',
      home: true,
      mobile: true,
    },
    { navKey: 'overdue', icon: 'clock-alert', permission: 'tasks.tasks.read', group: 'work', mobile: true },
    { navKey: 'assigned-by-me', icon: 'user-check', permission: 'tasks.tasks.read', group: 'work', mobile: true },
    { navKey: 'all-tasks', icon: 'list-todo', permission: 'tasks.team.read', group: 'team' },
    { navKey: 'needs-owner', icon: 'user-x', permission: 'tasks.team.read', group: 'team' },
  ],
}
