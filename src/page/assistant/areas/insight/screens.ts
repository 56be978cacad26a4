import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'

export const INSIGHT_SCREENS = defineScreens('insight', 'Insight', {
  'insight.screen.dashboards': {
    permission: 'insight.views.read',
    label: perLanguage(
      'Dashboards',
      'لوحات المعلومات',
      'Tableaux de bord',
      'Paneles',
      'Dashboards',
      'Panolar',
      'Дашборды',
    ),
  },
})
