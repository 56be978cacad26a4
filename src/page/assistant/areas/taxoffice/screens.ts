/*
 * Declares the clients screen with its permission and a label in seven languages, in the argument
 * order perLanguage expects.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'

export const TAXOFFICE_SCREENS = defineScreens('taxoffice', 'Tax & Audit Office', {
  'taxoffice.screen.clients': {
    permission: 'taxoffice.clients.read',
    label: perLanguage('Clients', 'العملاء', 'Clients', 'Clientes', 'Mandanten', 'Müşteriler', 'Клиенты'),
  },
})
