/*
 * Turns an app's screen labels into read-only intents that ask what a screen holds. Each label is
 * framed into two questions per language, and a row's own `examples` replace the framed pair only
 * for the languages they name. The end of the id becomes the `navKey`, so renaming an id also
 * changes the screen it points to.
 */
import type { AppKey } from '@velto/core'
import { mapById } from './define-intents'
import type { Examples, Intent } from './intent'
import type { PerLanguage } from './languages'

/**
 * Shared by all screen intents, so no answer text per id is needed, unlike the default in
 * `defineIntents`.
 */
export const SCREEN_LIST_ANSWER_KEY = 'ai.answer.screen.list'

interface ScreenRow extends Pick<Intent, 'permission' | 'optionalSlots'> {
  /** The screen's label in the app's navigation. */
  readonly label: PerLanguage<string>
  /** For the languages in which the label alone would name something else. */
  readonly examples?: Partial<Examples>
}

function framedExamples(label: PerLanguage<string>): Examples {
  const lower = (language: keyof typeof label) => label[language].toLocaleLowerCase(language)
  return {
    en: [`what is in ${lower('en')}`, `how many records in ${lower('en')}`],
    ar: [`ماذا يوجد في ${label.ar}`, `كم عدد السجلات في ${label.ar}`],
    fr: [`qu’y a-t-il dans ${lower('fr')}`, `combien d’enregistrements dans ${lower('fr')}`],
    es: [`qué hay en ${lower('es')}`, `cuántos registros hay en ${lower('es')}`],
    de: [`was steht in ${label.de}`, `wie viele Einträge in ${label.de}`],
    tr: [`${lower('tr')} içinde ne var`, `${lower('tr')} içinde kaç kayıt var`],
    ru: [`что есть в разделе ${lower('ru')}`, `сколько записей в разделе ${lower('ru')}`],
  }
}

/** "hotel.screen.bookingCodes" is about the screen "booking-codes". */
const navKeyOf = (id: string) =>
  id.slice(id.lastIndexOf('.') + 1).replace(/[A-Z]/g, capital => `-${capital.toLowerCase()}`)

/** The question what a list screen holds, for each of an app's screens. */
export const defineScreens = <App extends AppKey, Id extends `${App}.screen.${string}`>(
  app: App,
  appName: string,
  rows: Record<Id, ScreenRow>,
) =>
  mapById(
    rows,
    (id, { label, examples, ...row }) =>
      ({
        id,
        app,
        category: 'screen',
        kind: 'query_list',
        description: `${label.en}: count and first names. The ${appName} screen's own list, read only.`,
        ...row,
        risk: 'read',
        navKey: navKeyOf(id),
        examples: { ...framedExamples(label), ...examples },
        answerTemplateKey: SCREEN_LIST_ANSWER_KEY,
      }) satisfies Intent,
  )
