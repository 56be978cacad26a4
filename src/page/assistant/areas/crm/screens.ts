/*
 * Declares the CRM area's one screen with its read permission and its label, whose seven
 * translations perLanguage takes by position, English first.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'

export const CRM_SCREENS = defineScreens('crm', 'CRM', {
  'crm.screen.stages': {
    permission: 'crm.pipelines.read',
    label: perLanguage(
      'Pipeline Stages',
      'مراحل المبيعات',
      'Étapes du pipeline',
      'Etapas del embudo',
      'Pipeline-Phasen',
      'Satış hattı aşamaları',
      'Этапы воронки',
    ),
  },
})
