import type { AppKey } from '../types/auth/apps'

/** An outside connection that a company can set up. */
export interface IntegrationCard {
  readonly key: IntegrationKey
  readonly category: 'communication' | 'productivity' | 'payments' | 'onsite'
  readonly icon: string
  /** On a settings screen, by the outside service's own sign-in, or through a connector on the premises. */
  readonly auth: 'settings_screen' | 'oauth2' | 'onsite'
  /** What connecting unlocks today; nothing is promised here. */
  readonly capabilityKeys: readonly string[]
  readonly enhances: readonly (AppKey | 'platform')[]
  readonly free: boolean
  readonly settingsPath?: string
}

type IntegrationKey = 'mail' | 'm365' | 'google' | 'paypal' | 'stripe' | 'whatsapp' | 'sms' | 'pbx' | 'doorlock'

export const INTEGRATIONS: Readonly<Record<IntegrationKey, IntegrationCard>> = {
  mail: {
    key: 'mail',
    category: 'communication',
    icon: 'mail',
    auth: 'settings_screen',
    capabilityKeys: ['send', 'receive', 'templates', 'threading'],
    enhances: ['platform', 'accounting', 'bizsuite', 'hotel', 'booking', 'travel'],
    free: true,
    settingsPath: '/company/email-settings',
  },
  m365: {
    key: 'm365',
    category: 'productivity',
    icon: 'building-2',
    auth: 'oauth2',
    capabilityKeys: ['mail', 'calendar', 'contacts', 'files'],
    enhances: ['platform', 'office', 'bizsuite', 'hr', 'booking'],
    free: true,
  },
  google: {
    key: 'google',
    category: 'productivity',
    icon: 'chrome',
    auth: 'oauth2',
    capabilityKeys: ['mail', 'calendar', 'contacts', 'files'],
    enhances: ['platform', 'office', 'bizsuite', 'hr', 'booking'],
    free: true,
  },
  paypal: {
    key: 'paypal',
    category: 'payments',
    icon: 'credit-card',
    auth: 'settings_screen',
    capabilityKeys: ['collectPayment', 'paymentLink'],
    enhances: ['accounting'],
    free: true,
    settingsPath: '/company/online-payments',
  },
  stripe: {
    key: 'stripe',
    category: 'payments',
    icon: 'credit-card',
    auth: 'settings_screen',
    capabilityKeys: ['collectPayment', 'paymentLink'],
    enhances: ['accounting'],
    free: true,
    settingsPath: '/company/online-payments',
  },
  whatsapp: {
    key: 'whatsapp',
    category: 'communication',
    icon: 'message-circle',
    auth: 'settings_screen',
    capabilityKeys: ['confirmations', 'reminders', 'deliveryUpdates', 'invoiceLinks'],
    enhances: ['booking', 'pos', 'bizsuite', 'accounting'],
    free: true,
    settingsPath: '/company/whatsapp',
  },
  sms: {
    key: 'sms',
    category: 'communication',
    icon: 'smartphone',
    auth: 'settings_screen',
    capabilityKeys: ['reminders'],
    enhances: ['platform', 'booking', 'pos', 'bizsuite'],
    free: true,
    settingsPath: '/company/sms-settings',
  },
  pbx: {
    key: 'pbx',
    category: 'onsite',
    icon: 'phone',
    auth: 'onsite',
    capabilityKeys: ['onsiteSettings', 'onsiteConnector', 'onsiteTest'],
    enhances: ['platform', 'hotel', 'crm', 'booking', 'follow'],
    free: true,
    settingsPath: '/company/onsite',
  },
  doorlock: {
    key: 'doorlock',
    category: 'onsite',
    icon: 'door-closed',
    auth: 'onsite',
    capabilityKeys: ['onsiteSettings', 'onsiteConnector', 'onsiteTest'],
    enhances: ['platform', 'hotel', 'office'],
    free: true,
    settingsPath: '/company/onsite',
  },
}

export const INTEGRATION_LIST: readonly IntegrationCard[] = Object.values(INTEGRATIONS)
