import type { AppRecord } from '../app-record'

export const MARKETING: AppRecord = {
  key: 'marketing',
  slug: 'marketing',
  accent: '#A21CAF',
  icon: 'megaphone',
  nav: [
    { navKey: 'summary', icon: 'layout-dashboard', permission: 'marketing.pieces.read', group: 'overview', home: true },
    { navKey: 'pieces', icon: 'pencil-line', permission: 'marketing.pieces.read', group: 'content', mobile: true },
    { navKey: 'campaigns', icon: 'megaphone', permission: 'marketing.campaigns.read', group: 'content' },
    { navKey: 'social', icon: 'share-2', permission: 'marketing.social.read', group: 'content' },
    { navKey: 'audiences', icon: 'users', permission: 'marketing.audiences.read', group: 'relations', mobile: true },
    { navKey: 'consent', icon: 'badge-check', permission: 'marketing.consents.read', group: 'relations' },
  ],
}
