/*
 * Gives sample sentences for the ticket and booking-system intents, two per language for each
 * intent. The arguments of perLanguage are positional: English, Arabic, French, Spanish, German,
 * Turkish, Russian. A list put in the wrong place would file its sentences under another language,
 * so a new intent needs all seven lists in this order.
 */
import { perLanguage } from '../../../model/languages'

/**
 * Asking about outstanding refunds and reporting one as received are separate intents, so the
 * first group is phrased as questions and the second as statements or commands. Each language
 * shows a ticket number once with a hyphen after the third digit and once as 13 digits in a row.
 * Some begin with a zero, as 0572408820456 does, and would lose that digit if read as a number;
 * they have to stay text.
 */
export const TRAVEL_FLIGHTS_EXAMPLES = {
  'travel.tickets.deadlines': perLanguage(
    ['which tickets must be issued today', 'any ticketing time limits coming up'],
    ['ما التذاكر التي يجب إصدارها اليوم', 'هل اقتربت مهلة إصدار أي تذكرة'],
    ['quels billets faut-il émettre aujourd’hui', 'des dates limites d’émission approchent-elles'],
    ['qué billetes hay que emitir hoy', 'vence pronto algún plazo de emisión'],
    ['welche tickets müssen heute ausgestellt werden', 'laufen ausstellungsfristen ab'],
    ['bugün hangi biletler kesilmeli', 'opsiyonu dolmak üzere olan bilet var mı'],
    ['какие билеты нужно выписать сегодня', 'где подходит тайм-лимит'],
  ),
  'travel.tickets.refundsOutstanding': perLanguage(
    ['which ticket refunds have not come in', 'what do the airlines still owe us in refunds'],
    ['ما مستردات التذاكر التي لم تصل', 'ما الذي لم تردّه شركات الطيران بعد'],
    ['quels remboursements de billets ne sont pas arrivés', 'que doivent encore nous rembourser les compagnies'],
    ['qué reembolsos de billetes no han llegado', 'qué nos falta por recuperar de las aerolíneas'],
    ['welche ticketerstattungen stehen noch aus', 'was müssen uns die airlines noch erstatten'],
    ['hangi bilet iadeleri gelmedi', 'havayollarından bekleyen iademiz ne'],
    ['какие возвраты за билеты не поступили', 'что авиакомпании нам ещё не вернули'],
  ),
  'travel.tickets.memosOpen': perLanguage(
    ['which airline memos are open', 'do we have any ADMs to deal with'],
    ['ما مذكرات شركات الطيران المفتوحة', 'هل لدينا إشعارات ADM لم تُعالج'],
    ['quelles notes des compagnies sont ouvertes', 'a-t-on des ADM à traiter'],
    ['qué notas de cargo de aerolíneas siguen abiertas', 'tenemos algún ADM por resolver'],
    ['welche airline-memos sind offen', 'haben wir unbearbeitete ADMs'],
    ['hangi havayolu dekontları açık', 'ilgilenmemiz gereken ADM var mı'],
    ['какие уведомления авиакомпаний не закрыты', 'есть неразобранные ADM'],
  ),
  'travel.tickets.refundReceived': perLanguage(
    ['the refund for ticket 235-2401887654 came in', 'mark the refund of 1252409911203 as received'],
    ['وصل مبلغ استرداد التذكرة 512-2401887654', 'سجّل استلام استرداد 0652409911203'],
    ['le remboursement du billet 057-2401773210 est arrivé', 'marque comme reçu le remboursement de 0572408820456'],
    ['ha llegado el reembolso del billete 075-2401665432', 'marca como cobrado el reembolso de 0752407731987'],
    ['die erstattung für ticket 220-2401559876 ist da', 'erstattung zu 2202406642318 als eingegangen markieren'],
    ['235-2401443219 biletinin iadesi geldi', '2352405553764 iadesini alındı olarak işaretle'],
    ['пришёл возврат по билету 555-2401337765', 'отметь возврат по 5552404464129 как полученный'],
  ),
  'travel.connections.summary': perLanguage(
    ['which booking systems are we connected to', 'can we connect Amadeus'],
    ['ما أنظمة الحجز المتصلة لدينا', 'هل يمكننا ربط Amadeus'],
    ['à quels systèmes de réservation sommes-nous reliés', 'peut-on connecter Expedia'],
    ['a qué sistemas de reservas estamos conectados', 'se puede conectar Amadeus'],
    ['mit welchen buchungssystemen sind wir verbunden', 'lässt sich Expedia anbinden'],
    ['hangi rezervasyon sistemlerine bağlıyız', 'Amadeus’u bağlayabilir miyiz'],
    ['к каким системам бронирования мы подключены', 'можно подключить Expedia'],
  ),
}
