/**
 * Builds the lists of filler words per language from lines of single words. The lines are joined
 * with a space before splitting, so a line end separates words just as a space does; a doubled
 * space would add an empty entry. Entries are lower case, so an exact comparison needs lower-cased
 * input, and a language without a list, such as ar, gives undefined.
 */
const words = (...lines: string[]): readonly string[] => lines.join(' ').split(' ')

/** The words that carry no subject in a question. */
export const STOP_WORDS = {
  en: words(
    'the a an is are was were how what which who when where why many much do does did i we you my our show',
    'me list of for in on to and today this week month please can have has any there',
  ),
  fr: words(
    'le la les des du de un une est sont combien quel quelle quels quelles qui comment où pourquoi je nous',
    'vous mon ma mes notre nos montre moi cette semaine mois pour dans avec et ce il y a sur pas au aux en',
  ),
  es: words(
    'el la los las un una es son cuántos cuántas cuánto cuál qué quién cómo dónde por para mi mis nuestro',
    'nuestra muestra muéstrame hoy esta este semana mes hay y con del al tengo tenemos de en',
  ),
  de: words(
    'der die das den dem ein eine ist sind wie viele viel was welche welcher wer wann wo warum ich wir',
    'mein meine unser unsere zeig zeige mir heute diese diesen woche monat und für mit nicht haben habe',
    'gibt es noch',
  ),
  tr: words(
    'bir bu şu ve ile kaç ne nedir hangi kim nasıl nerede neden benim bizim göster bugün hafta ay var mı',
    'mi mu mü için kadar olan da de bana',
  ),
}
