import type { AppRecord } from '../app-record'

export const INSIGHT: AppRecord = {
  key: 'insight',
  slug: 'insight',
  accent: '#0E7490',
  icon: 'chart-column',
  nav: [
    { navKey: 'summary', icon: 'layout-dashboard', permission: 'insight.views.read', group: 'overview', home: true },
    { navKey: 'views', icon: 'table-2', permission: 'insight.views.read', group: 'analysis', mobile: true },
    { navKey: 'explore', icon: 'compass', permission: 'insight.datasets.read', group: 'analysis' },
    { navKey: 'reports', icon: 'chart-column', permission: 'insight.views.read', group: 'analysis' },
    { navKey: 'dashboards', icon: 'gauge', permission: 'insight.views.read', group: 'analysis' },
  ],
}
