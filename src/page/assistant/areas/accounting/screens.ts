/*
 * Declares two accounting screens, each with a permission and a label per language, for merging
 * into ACCOUNTING.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'
import { QUERY_SLOT } from '../../model/slots'

/**
 * Labels go by position: English, Arabic, French, Spanish, German, Turkish, Russian. Swapping two
 * still compiles but shows the wrong language.
 */
export const ACCOUNTING_SCREENS = defineScreens('accounting', 'Accounting', {
  'accounting.screen.receipts': {
    permission: 'accounting.receipts.read',
    label: perLanguage(
      'Receipts',
      'سندات القبض',
      'Encaissements',
      'Cobros',
      'Zahlungseingänge',
      'Makbuzlar',
      'Поступления',
    ),
  },
  'accounting.screen.recurringPlans': {
    permission: 'accounting.recurring-plans.read',
    label: perLanguage(
      'Recurring plans',
      'الخطط المتكررة',
      'Formules récurrentes',
      'Planes recurrentes',
      'Wiederkehrende Pläne',
      'Yinelenen planlar',
      'Регулярные планы',
    ),
    optionalSlots: [QUERY_SLOT],
  },
})
