import { perLanguage } from '../../model/languages'

export const MEETINGS_EXAMPLES = {
  'meetings.meetings.create': perLanguage(
    ['set up a meeting with the sales team', 'schedule a meeting for tomorrow morning'],
    ['رتّب اجتماعًا مع فريق المبيعات', 'حدّد اجتماعًا صباح الغد'],
    ['organise une réunion avec l’équipe commerciale', 'planifie une réunion demain matin'],
    ['convoca una reunión con el equipo de ventas', 'programa una reunión para mañana a primera hora'],
    ['setz eine besprechung mit dem vertrieb an', 'plane ein meeting für morgen früh'],
    ['satış ekibiyle toplantı ayarla', 'yarın sabaha toplantı planla'],
    ['назначь встречу с отделом продаж', 'запланируй совещание на завтрашнее утро'],
  ),
}
