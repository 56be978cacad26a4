/*
 * Declares the follow screens the assistant can open, each with the permission it needs and a
 * label in seven languages. Every id here has a screenHandler in handlers/questions.ts that names
 * the list to read.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'

/**
 * Labels go by position: English, Arabic, French, Spanish, German, Turkish, Russian. A swapped
 * pair would still compile, since all are strings, but show the wrong language.
 */
export const FOLLOW_SCREENS = defineScreens('follow', 'Velto Follow', {
  'follow.screen.allFollowUps': {
    permission: 'follow.followups.read',
    label: perLanguage(
      'All Follow-ups',
      'كل المتابعات',
      'Toutes les relances',
      'Todos los seguimientos',
      'Alle Wiedervorlagen',
      'Tüm takipler',
      'Все напоминания',
    ),
  },
  'follow.screen.reminders': {
    permission: 'follow.reminders.read',
    label: perLanguage(
      'Reminders',
      'التذكيرات',
      'Rappels',
      'Recordatorios',
      'Erinnerungen',
      'Hatırlatmalar',
      'Планы напоминаний',
    ),
  },
  'follow.screen.rules': {
    permission: 'follow.rules.read',
    label: perLanguage('Rules', 'القواعد', 'Règles', 'Reglas', 'Regeln', 'Kurallar', 'Правила'),
  },
  'follow.screen.routing': {
    permission: 'follow.routing.read',
    label: perLanguage('Routing', 'التوجيه', 'Attribution', 'Asignación', 'Zuweisung', 'Yönlendirme', 'Распределение'),
  },
  'follow.screen.templates': {
    permission: 'follow.templates.read',
    label: perLanguage('Templates', 'القوالب', 'Modèles', 'Plantillas', 'Vorlagen', 'Şablonlar', 'Шаблоны'),
  },
})
