/*
 * Describes the contacts app's menu as data for the registry; reading the book opens both
 * `contacts` and `shared`, while `new-contact` needs the create permission.
 */
import type { AppRecord } from '../app-record'

export const CONTACTS: AppRecord = {
  key: 'contacts',
  slug: 'contacts',
  accent: '#4B6584',
  icon: 'book-user',
  nav: [
    { navKey: 'contacts', icon: 'contact', permission: 'contacts.book.read', group: 'book', home: true, mobile: true },
    { navKey: 'new-contact', icon: 'user-plus', permission: 'contacts.book.create', group: 'book', mobile: true },
    { navKey: 'shared', icon: 'share-2', permission: 'contacts.book.read', group: 'organisation' },
  ],
}
