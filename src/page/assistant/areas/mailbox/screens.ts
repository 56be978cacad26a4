/*
 * Declares the one mailbox screen, with its permission and its label in seven languages.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'

/**
 * perLanguage goes by position: English, Arabic, French, Spanish, German, Turkish, Russian.
 */
export const MAILBOX_SCREENS = defineScreens('mailbox', 'Mail', {
  'mailbox.screen.folders': {
    permission: 'mailbox.messages.read',
    label: perLanguage('Folders', 'المجلدات', 'Dossiers', 'Carpetas', 'Ordner', 'Klasörler', 'Папки'),
  },
})
