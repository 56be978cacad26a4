import type { AppRecord } from '../app-record'

export const TAXOFFICE: AppRecord = {
  key: 'taxoffice',
  slug: 'tax-office',
  accent: '#166534',
  icon: 'receipt-text',
  nav: [
    {
      navKey: 'summary',
      icon: 'layout-dashboard',
      permission: 'taxoffice.clients.read',
      group: 'overview',
      home: true,
    },
    { navKey: 'clients', icon: 'contact', permission: 'taxoffice.clients.read', group: 'relations', mobile: true },
    { navKey: 'filings', icon: 'file-check', permission: 'taxoffice.filings.read', group: 'compliance', mobile: true },
    { navKey: 'deadlines', icon: 'calendar-clock', permission: 'taxoffice.filings.read', group: 'compliance' },
    { navKey: 'invoices', icon: 'file-text', permission: 'taxoffice.invoices.read', group: 'ledger' },
  ],
}
