/*
 * Declares three marketing screens that the assistant can name, each with the permission to read
 * it and a label in seven languages. The result is merged into MARKETING beside the hand-written
 * intents.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'

/**
 * perLanguage takes its labels by position: English, Arabic, French, Spanish, German, Turkish,
 * Russian. A swapped pair still compiles, since all are strings, but shows the wrong language.
 */
export const MARKETING_SCREENS = defineScreens('marketing', 'Marketing', {
  'marketing.screen.pieces': {
    permission: 'marketing.pieces.read',
    label: perLanguage(
      'Pages and forms',
      'الصفحات والنماذج',
      'Pages et formulaires',
      'Páginas y formularios',
      'Seiten und Formulare',
      'Sayfalar ve formlar',
      'Страницы и формы',
    ),
  },
  'marketing.screen.audiences': {
    permission: 'marketing.audiences.read',
    label: perLanguage(
      'Mailing lists',
      'القوائم البريدية',
      'Listes de diffusion',
      'Listas de correo',
      'Verteilerlisten',
      'E-posta listeleri',
      'Списки рассылки',
    ),
  },
  'marketing.screen.consent': {
    permission: 'marketing.consents.read',
    label: perLanguage('Consent', 'الموافقات', 'Consentement', 'Consentimiento', 'Einwilligung', 'İzinler', 'Согласия'),
  },
})
