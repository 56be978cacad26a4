/*
 * Declares the renters and catalogue screens of the rental area, each with a read permission and a
 * label in seven languages.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'

/**
 * Only the catalogue brings its own example questions, keyed by language code. The French text
 * uses the curly apostrophe, since a straight one would end the single-quoted string.
 */
export const RENTAL_SCREENS = defineScreens('rental', 'Rental', {
  'rental.screen.renters': {
    permission: 'rental.renters.read',
    label: perLanguage('Renters', 'المستأجرون', 'Locataires', 'Arrendatarios', 'Mieter', 'Kiracılar', 'Арендаторы'),
  },
  'rental.screen.catalogue': {
    permission: 'rental.catalogue.read',
    label: perLanguage('Catalogue', 'الكتالوج', 'Catalogue', 'Catálogo', 'Katalog', 'Katalog', 'Каталог'),
    examples: {
      en: ['what is in the rental catalogue', 'which asset types do we hire out'],
      ar: ['ماذا يوجد في كتالوج التأجير', 'ما أنواع الأصول التي نؤجرها'],
      fr: ['qu’y a-t-il dans le catalogue de location', 'quels types de biens louons-nous'],
      es: ['qué hay en el catálogo de alquiler', 'qué tipos de activos alquilamos'],
      de: ['was steht im Mietkatalog', 'welche Objektarten vermieten wir'],
      tr: ['kiralama kataloğunda ne var', 'hangi varlık türlerini kiraya veriyoruz'],
      ru: ['что есть в каталоге аренды', 'какие виды объектов мы сдаём в аренду'],
    },
  },
})
