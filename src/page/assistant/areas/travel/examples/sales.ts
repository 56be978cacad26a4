/*
 * Gives sample sentences for creating a travel quote, three per language in the order English,
 * Arabic, French, Spanish, German, Turkish, Russian.
 */
import { perLanguage } from '../../../model/languages'

/**
 * In each language the first and last sentences ask for a quote without details, and the middle
 * one names the client, the destination, the party size and a price. That price is per person: 4
 * people at 650 each come to 2600, not 650. No sentence states a currency.
 */
export const TRAVEL_SALES_EXAMPLES = {
  'travel.quotes.create': perLanguage(
    [
      'new travel quote',
      'quote the Harris family a week in Antalya for 4 people at 650 each',
      'draft a trip quotation for a client',
    ],
    [
      'عرض سعر رحلة جديد',
      'اعمل عرضًا لعائلة العتيبي لأسبوع في طرابزون لأربعة أشخاص بسعر 2800 للفرد',
      'جهّز عرض سفر لأحد العملاء',
    ],
    [
      'nouveau devis de voyage',
      'chiffre une semaine à Marrakech pour la famille Bernard, 4 personnes à 720',
      'prépare un devis de séjour pour un client',
    ],
    [
      'nuevo presupuesto de viaje',
      'cotiza a la familia Navarro una semana en Roma para 4 personas a 590',
      'prepara una cotización de viaje para un cliente',
    ],
    [
      'neues reiseangebot',
      'biete familie Hoffmann eine woche Kreta für 4 personen zu je 780 an',
      'entwirf ein reiseangebot für einen kunden',
    ],
    [
      'yeni seyahat teklifi',
      'Aksoy ailesine 4 kişilik Kapadokya turu için kişi başı 12000 teklif ver',
      'müşteriye tur teklifi hazırla',
    ],
    [
      'новое предложение по туру',
      'посчитай семье Соколовых неделю в Сочи на 4 человек по 45000',
      'подготовь клиенту предложение на поездку',
    ],
  ),
}
