/*
 * Lists travel screens whose contents the assistant can be asked about, each with its permission
 * and its name in seven languages.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'
import { QUERY_SLOT } from '../../model/slots'

/**
 * perLanguage takes the labels by position: English, Arabic, French, Spanish, German, Turkish,
 * Russian. Each permission must equal the one on the app's own navigation entry, which
 * catalog.test.ts compares.
 */
export const TRAVEL_SCREENS = defineScreens('travel', 'Travel', {
  'travel.screen.packages': {
    permission: 'travel.packages.read',
    label: perLanguage('Packages', 'الباقات', 'Forfaits', 'Paquetes', 'Pauschalreisen', 'Paketler', 'Турпакеты'),
    optionalSlots: [QUERY_SLOT],
  },
  'travel.screen.clients': {
    permission: 'travel.clients.read',
    label: perLanguage('Clients', 'العملاء', 'Clients', 'Clientes', 'Kunden', 'Müşteriler', 'Клиенты'),
  },
  'travel.screen.commissions': {
    permission: 'travel.commissions.read',
    label: perLanguage('Commissions', 'العمولات', 'Commissions', 'Comisiones', 'Provisionen', 'Komisyonlar', 'Комиссии'),
  },
})
