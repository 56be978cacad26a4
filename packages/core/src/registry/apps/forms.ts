import type { AppRecord } from '../app-record'

export const FORMS: AppRecord = {
  key: 'forms',
  slug: 'forms',
  accent: '#BE185D',
  icon: 'clipboard-list',
  nav: [
    { navKey: 'summary', icon: 'layout-dashboard', permission: 'forms.forms.read', group: 'overview', home: true },
    { navKey: 'forms', icon: 'clipboard-list', permission: 'forms.forms.read', group: 'forms' },
    { navKey: 'new-form', icon: 'file-plus', permission: 'forms.forms.create', group: 'forms' },
    { navKey: 'published', icon: 'globe', permission: 'forms.forms.read', group: 'forms' },
    { navKey: 'responses', icon: 'message-square-text', permission: 'forms.responses.read', group: 'responses' },
  ],
}
