/*
 * Builds a navigate intent for each app in `ALL_APPS` once, when the module loads. The app key
 * goes into the id, the description and the permission, while the example sentences and the
 * required screen slot are shared.
 */
import { ALL_APPS, type AppKey } from '@velto/core'
import type { Examples, Intent } from '../model/intent'
import { perLanguage } from '../model/languages'
import { SCREEN_SLOT } from '../model/slots'

export const NAVIGATE_EXAMPLES: Examples = perLanguage(
  ['open the reports screen', 'go to the dashboard', 'take me to settings'],
  ['افتح شاشة التقارير', 'اذهب إلى لوحة المعلومات'],
  ['ouvre l’écran des rapports', 'va au tableau de bord'],
  ['abre la pantalla de informes', 'llévame a los ajustes'],
  ['öffne die berichte', 'geh zum dashboard'],
  ['raporlar ekranını aç', 'ayarlara git'],
  ['открой экран отчётов', 'перейди в настройки'],
)

/**
 * For the key `hotel` this gives the id `hotel.navigate` and the permission
 * `hotel.dashboard.read`, so a changed permission name must keep that pattern for every app.
 */
export const navigateIntent = (app: AppKey): Intent => ({
  id: `${app}.navigate`,
  app,
  category: 'navigation',
  kind: 'navigate',
  description: `Open a screen inside the ${app} app. Trigger on "open/go to/show me <screen>" once the sentence names a screen belonging to this app or the user is already inside it.`,
  permission: `${app}.dashboard.read`,
  risk: 'read',
  examples: NAVIGATE_EXAMPLES,
  requiredSlots: [SCREEN_SLOT],
  answerTemplateKey: 'ai.answer.navigate',
})

export const NAVIGATE_INTENTS: readonly Intent[] = ALL_APPS.map(navigateIntent)
