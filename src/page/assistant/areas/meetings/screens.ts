/*
 * Declares the notes, chat and rooms screens with their read permissions and labels.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'

/**
 * Labels go by position, so a text is repeated where languages share it: 'Chat' stands first for
 * English and fifth for German.
 */
export const MEETINGS_SCREENS = defineScreens('meetings', 'Velto Parlo', {
  'meetings.screen.notes': {
    permission: 'meetings.notes.read',
    label: perLanguage('Notes', 'الملاحظات', 'Notes', 'Notas', 'Notizen', 'Notlar', 'Заметки'),
  },
  'meetings.screen.chat': {
    permission: 'meetings.chat.read',
    label: perLanguage('Chat', 'الدردشة', 'Messagerie', 'Mensajería', 'Chat', 'Sohbet', 'Чат'),
  },
  'meetings.screen.rooms': {
    permission: 'meetings.rooms.read',
    label: perLanguage('Rooms', 'القاعات', 'Salles', 'Salas', 'Räume', 'Odalar', 'Переговорные'),
  },
})
