/*
 * Gives sample sentences for transport orders, transfers without a vehicle, expired rates,
 * reconfirmations and shared coaches. Each intent has two sentences per language, passed by
 * position as English, Arabic, French, Spanish, German, Turkish and Russian. Only the reconfirm
 * sentences tell the assistant about a change; the other groups ask questions, and new sentences
 * should keep to that split.
 */
import { perLanguage } from '../../../model/languages'

/**
 * The sentences differ in the time they name. Both for uncovered and both for reconfirm speak of
 * tomorrow, the first of ordersUnconfirmed and of shared speaks of the week, and the expired rates
 * come without a period. For reconfirm, the first sentence is a command about the coach and the
 * second reports what the driver said, so neither wording alone stands for the intent. An order
 * not yet confirmed and one confirmed a second time are different intents, which is why the
 * reconfirm wording says so in each language.
 */
export const TRAVEL_TRANSPORT_EXAMPLES = {
  'travel.transport.ordersUnconfirmed': perLanguage(
    ['which transport orders are unconfirmed this week', 'have all the coaches and guides confirmed'],
    ['ما أوامر النقل غير المؤكدة هذا الأسبوع', 'هل أكدت كل الحافلات والمرشدين'],
    ['quels bons de transport ne sont pas confirmés cette semaine', 'tous les cars et guides ont-ils confirmé'],
    ['qué órdenes de transporte están sin confirmar esta semana', 'han confirmado todos los autocares y guías'],
    ['welche transportaufträge sind diese woche unbestätigt', 'haben alle busse und reiseleiter zugesagt'],
    ['bu hafta hangi ulaşım siparişleri teyitsiz', 'bütün otobüsler ve rehberler teyit verdi mi'],
    ['какие заказы транспорта на неделю не подтверждены', 'все автобусы и гиды подтвердились'],
  ),
  'travel.transport.uncovered': perLanguage(
    ['which transfers tomorrow have no vehicle', 'is every pickup covered for tomorrow'],
    ['ما تنقلات الغد التي بلا مركبة', 'هل كل استقبالات الغد مغطاة'],
    ['quels transferts de demain n’ont pas de véhicule', 'toutes les prises en charge de demain sont-elles couvertes'],
    ['qué traslados de mañana no tienen vehículo', 'están cubiertas todas las recogidas de mañana'],
    ['welche transfers haben morgen kein fahrzeug', 'sind alle abholungen für morgen besetzt'],
    ['yarın hangi transferlerin aracı yok', 'yarınki bütün karşılamalar ayarlandı mı'],
    ['на какие трансферы завтра нет машины', 'все завтрашние встречи туристов закрыты'],
  ),
  'travel.transport.ratesExpired': perLanguage(
    ['which transport rates have expired', 'do any coach prices need renewing'],
    ['ما أسعار النقل المنتهية', 'هل تحتاج أسعار الحافلات إلى تجديد'],
    ['quels tarifs de transport sont périmés', 'faut-il renouveler des prix d’autocar'],
    ['qué tarifas de transporte han caducado', 'hay que renovar algún precio de autocar'],
    ['welche transporttarife sind abgelaufen', 'müssen buspreise erneuert werden'],
    ['hangi ulaşım fiyatlarının süresi doldu', 'yenilenmesi gereken otobüs fiyatı var mı'],
    ['какие транспортные тарифы истекли', 'нужно ли обновить цены на автобусы'],
  ),
  'travel.transport.reconfirm': perLanguage(
    ["mark tomorrow's coach as reconfirmed", 'the driver has reconfirmed for tomorrow'],
    ['علّم حافلة الغد كمعاد تأكيدها', 'السائق أعاد التأكيد ليوم غد'],
    ['marque le car de demain comme reconfirmé', 'le chauffeur a reconfirmé pour demain'],
    ['marca el autocar de mañana como reconfirmado', 'el conductor ha reconfirmado lo de mañana'],
    ['markiere den bus für morgen als rückbestätigt', 'der fahrer hat für morgen noch einmal zugesagt'],
    ['yarınki otobüsü yeniden teyit edildi yap', 'şoför yarın için tekrar teyit verdi'],
    ['отметь завтрашний автобус как переподтверждённый', 'водитель ещё раз подтвердил на завтра'],
  ),
  'travel.coaches.shared': perLanguage(
    ['which coaches are shared this week', 'are any groups riding on the same bus'],
    ['ما الحافلات المشتركة هذا الأسبوع', 'هل من مجموعات تركب الحافلة نفسها'],
    ['quels cars sont partagés cette semaine', 'des groupes voyagent-ils dans le même car'],
    ['qué autocares se comparten esta semana', 'hay grupos que vayan en el mismo autobús'],
    ['welche busse werden diese woche geteilt', 'fahren gruppen im selben bus'],
    ['bu hafta hangi otobüsler ortak', 'aynı otobüse binen gruplar var mı'],
    ['какие автобусы на этой неделе сборные', 'есть группы, которые едут одним автобусом'],
  ),
}
