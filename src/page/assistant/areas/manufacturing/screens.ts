/*
 * Declares the manufacturing screens that the assistant knows, each with its own read permission
 * and a label in seven languages. The handler for each one sits under the same key in
 * MANUFACTURING_QUESTIONS.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'
import { PERIOD_SLOT } from '../../model/slots'

/**
 * perLanguage goes by position: English, Arabic, French, Spanish, German, Turkish, Russian. Only
 * the work centres take a period slot. Mind the spelling: the key and permission say "Centers",
 * while the client call behind them is 'manufacturing.workCentres'.
 */
export const MANUFACTURING_SCREENS = defineScreens('manufacturing', 'Manufacturing', {
  'manufacturing.screen.workCenters': {
    permission: 'manufacturing.workcenters.read',
    label: perLanguage(
      'Work Centers',
      'مراكز العمل',
      'Postes de charge',
      'Centros de trabajo',
      'Arbeitsplätze',
      'İş merkezleri',
      'Рабочие центры',
    ),
    optionalSlots: [PERIOD_SLOT],
  },
  'manufacturing.screen.quality': {
    permission: 'manufacturing.quality.read',
    label: perLanguage('Quality', 'الجودة', 'Qualité', 'Calidad', 'Qualität', 'Kalite', 'Качество'),
  },
  'manufacturing.screen.inspections': {
    permission: 'manufacturing.inspections.read',
    label: perLanguage('Inspections', 'الفحوصات', 'Contrôles', 'Inspecciones', 'Prüfungen', 'Muayeneler', 'Проверки'),
  },
  'manufacturing.screen.materials': {
    permission: 'manufacturing.materials.read',
    label: perLanguage('Materials', 'المواد', 'Matières', 'Materiales', 'Material', 'Malzemeler', 'Материалы'),
  },
  'manufacturing.screen.costing': {
    permission: 'manufacturing.costing.read',
    label: perLanguage(
      'Costing',
      'التكاليف',
      'Coûts de revient',
      'Costes',
      'Kalkulation',
      'Maliyetlendirme',
      'Себестоимость',
    ),
  },
})
