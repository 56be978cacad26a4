import type { AppRecord } from '../app-record'

export const OFFICE: AppRecord = {
  key: 'office',
  slug: 'office',
  accent: '#047857',
  icon: 'briefcase',
  nav: [
    {
      navKey: 'dashboard',
      icon: 'layout-dashboard',
      permission: 'office.dashboard.read',
      group: 'overview',
      home: true,
      mobile: true,
    },
    { navKey: 'documents', icon: 'file-text', permission: 'office.documents.read', group: 'work', mobile: true },
    { navKey: 'spreadsheets', icon: 'sheet', permission: 'office.spreadsheets.read', group: 'work', mobile: true },
    { navKey: 'presentations', icon: 'presentation', permission: 'office.presentations.read', group: 'work' },
    {
      navKey: 'notes',
      icon: 'notebook-pen',
      permission: 'office.notes.read',
      group: 'work',
      mobile: true,
      built: false,
    },
    {
      navKey: 'tasks',
      icon: 'list-checks',
      permission: 'office.tasks.read',
      group: 'work',
      mobile: true,
      built: false,
    },
    { navKey: 'calendar', icon: 'calendar-days', permission: 'office.calendar.read', group: 'work', built: false },
    { navKey: 'files', icon: 'folder', permission: 'office.files.read', group: 'work' },
    { navKey: 'templates', icon: 'layout-template', permission: 'office.templates.read', group: 'library' },
    { navKey: 'offline', icon: 'cloud-off', permission: 'office.offline.read', group: 'library', built: false },
  ],
}
