/*
 * Collects sample questions for the four meetings intents, two in each of seven languages. They
 * are kept apart from the definitions and handed to defineIntents under the same keys, so a
 * renamed intent must be renamed here as well. The phrases are written the way people type, mostly
 * in lower case and without question marks.
 */
import { perLanguage } from '../../model/languages'

/**
 * perLanguage receives one array per language in the order English, Arabic, French, Spanish,
 * German, Turkish, Russian; the order is the only thing that ties a phrase to its language. The
 * two phrases of an intent cover different sides of it. For meetings.today.summary one asks for
 * today's count and the other for unanswered invitations, and a single summary call answers both.
 * When adding a phrase, put its counterpart in the other languages too, so that none falls behind.
 */
export const MEETINGS_EXAMPLES = {
  'meetings.next.show': perLanguage(
    ['when is my next meeting', 'what meetings are coming up'],
    ['متى اجتماعي القادم', 'ما الاجتماعات المقبلة'],
    ['quand est ma prochaine réunion', 'quelles réunions sont à venir'],
    ['cuándo es mi próxima reunión', 'qué reuniones tengo por delante'],
    ['wann ist meine nächste besprechung', 'welche meetings stehen an'],
    ['sıradaki toplantım ne zaman', 'yaklaşan toplantılar neler'],
    ['когда у меня следующая встреча', 'какие встречи впереди'],
  ),
  'meetings.meetings.create': perLanguage(
    ['set up a meeting with the sales team', 'schedule a meeting for tomorrow morning'],
    ['رتّب اجتماعًا مع فريق المبيعات', 'حدّد اجتماعًا صباح الغد'],
    ['organise une réunion avec l’équipe commerciale', 'planifie une réunion demain matin'],
    ['convoca una reunión con el equipo de ventas', 'programa una reunión para mañana a primera hora'],
    ['setz eine besprechung mit dem vertrieb an', 'plane ein meeting für morgen früh'],
    ['satış ekibiyle toplantı ayarla', 'yarın sabaha toplantı planla'],
    ['назначь встречу с отделом продаж', 'запланируй совещание на завтрашнее утро'],
  ),
  'meetings.today.summary': perLanguage(
    ['how many meetings do I have today', 'any invitations I have not answered'],
    ['كم اجتماعًا لدي اليوم', 'هل من دعوات لم أرد عليها'],
    ['combien de réunions ai-je aujourd’hui', 'des invitations restées sans réponse'],
    ['cuántas reuniones tengo hoy', 'me queda alguna invitación sin responder'],
    ['wie viele besprechungen habe ich heute', 'habe ich einladungen nicht beantwortet'],
    ['bugün kaç toplantım var', 'yanıtlamadığım davet var mı'],
    ['сколько у меня сегодня встреч', 'есть приглашения, на которые я не ответил'],
  ),
  'meetings.actions.list': perLanguage(
    ['what are my action items', 'what did I agree to do in meetings'],
    ['ما بنود العمل المسندة إليّ', 'بماذا التزمت في الاجتماعات'],
    ['quelles actions me sont attribuées', 'à quoi me suis-je engagé en réunion'],
    ['qué acciones tengo asignadas', 'a qué me comprometí en las reuniones'],
    ['welche aufgaben habe ich aus besprechungen', 'was habe ich in meetings zugesagt'],
    ['aksiyon maddelerim neler', 'toplantılarda neleri üstlendim'],
    ['какие у меня поручения со встреч', 'что я пообещал сделать на совещаниях'],
  ),
}
