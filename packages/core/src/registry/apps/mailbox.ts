import type { AppRecord } from '../app-record'

export const MAIL: AppRecord = {
  key: 'mailbox',
  slug: 'mail',
  accent: '#7952B3',
  icon: 'mail',
  nav: [
    { navKey: 'inbox', icon: 'inbox', permission: 'mailbox.messages.read', group: 'mailbox', home: true, mobile: true },
    { navKey: 'folders', icon: 'folder', permission: 'mailbox.messages.read', group: 'mailbox', mobile: true },
    { navKey: 'compose', icon: 'square-pen', permission: 'mailbox.messages.create', group: 'write', mobile: true },
  ],
}
