/*
 * Describes the CRM app's menu as data for the registry, with deals, pipelines and parties each
 * under a read permission of their own.
 */
import type { AppRecord } from '../app-record'

/**
 * The home entry is not the first: the app opens at `contacts`, but a person with only
 * `crm.deals.read` can't see that and lands on `pipeline`.
 */
export const CRM: AppRecord = {
  key: 'crm',
  slug: 'crm',
  accent: '#C2410C',
  icon: 'handshake',
  nav: [
    { navKey: 'pipeline', icon: 'funnel', permission: 'crm.deals.read', group: 'opportunities', mobile: true },
    { navKey: 'deals', icon: 'handshake', permission: 'crm.deals.read', group: 'opportunities', mobile: true },
    { navKey: 'stages', icon: 'git-branch', permission: 'crm.pipelines.read', group: 'opportunities' },
    { navKey: 'leads', icon: 'user-plus', permission: 'crm.parties.read', group: 'opportunities' },
    { navKey: 'signatures', icon: 'signature', permission: 'crm.parties.read', group: 'opportunities' },
    {
      navKey: 'contacts',
      icon: 'contact',
      permission: 'crm.parties.read',
      group: 'relations',
      home: true,
      mobile: true,
    },
    { navKey: 'companies', icon: 'building-2', permission: 'crm.parties.read', group: 'relations' },
    { navKey: 'vendors', icon: 'store', permission: 'crm.parties.read', group: 'relations' },
  ],
}
