/*
 * Defines one screen of the forms area, its list of forms, with the permission it needs and a
 * label in seven languages.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'
import { QUERY_SLOT } from '../../model/slots'

/**
 * The query slot is optional, so the screen can be asked for without search text.
 */
export const FORMS_SCREENS = defineScreens('forms', 'Forms Suite', {
  'forms.screen.forms': {
    permission: 'forms.forms.read',
    label: perLanguage(
      'All Forms',
      'كل النماذج',
      'Tous les formulaires',
      'Todos los formularios',
      'Alle Formulare',
      'Tüm formlar',
      'Все формы',
    ),
    optionalSlots: [QUERY_SLOT],
  },
})
