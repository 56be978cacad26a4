import type { AppRecord } from '../app-record'

export const PROJECTS: AppRecord = {
  key: 'projects',
  slug: 'projects',
  accent: '#0F766E',
  icon: 'folder-kanban',
  nav: [
    {
      navKey: 'dashboard',
      icon: 'layout-dashboard',
      permission: 'projects.dashboard.read',
      group: 'overview',
      home: true,
      mobile: true,
    },
    { navKey: 'projects', icon: 'folder-kanban', permission: 'projects.projects.read', group: 'work', mobile: true },
    { navKey: 'board', icon: 'kanban', permission: 'projects.tasks.read', group: 'work', mobile: true },
    { navKey: 'tasks', icon: 'list-checks', permission: 'projects.tasks.read', group: 'work', mobile: true },
    { navKey: 'backlog', icon: 'inbox', permission: 'projects.tasks.read', group: 'work' },
    { navKey: 'sprints', icon: 'rocket', permission: 'projects.tasks.read', group: 'work' },
    { navKey: 'milestones', icon: 'milestone', permission: 'projects.milestones.read', group: 'work' },
    { navKey: 'timeline', icon: 'chart-gantt', permission: 'projects.timeline.read', group: 'work' },
    { navKey: 'time-log', icon: 'timer', permission: 'projects.time.read', group: 'work', mobile: true, built: false },
    { navKey: 'team', icon: 'users', permission: 'projects.team.read', group: 'resources' },
    { navKey: 'files', icon: 'folder', permission: 'projects.files.read', group: 'resources' },
    { navKey: 'reports', icon: 'chart-column', permission: 'projects.reports.read', group: 'analysis' },
    { navKey: 'velocity', icon: 'trending-up', permission: 'projects.reports.read', group: 'analysis' },
    { navKey: 'baselines', icon: 'flag-triangle-right', permission: 'projects.reports.read', group: 'analysis' },
  ],
}
