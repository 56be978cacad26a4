/*
 * Gives sample sentences for finding travellers, asking about expiring documents, adding a
 * passport and linking companions. Each intent has two sentences per language, passed by position
 * as English, Arabic, French, Spanish, German, Turkish and Russian. The names appear as people
 * would write them, so in Russian and Turkish some carry case endings.
 */
import { perLanguage } from '../../../model/languages'

/**
 * Each passport sentence holds a traveller, a passport number and an end date written as year,
 * month and day, such as 2031-05-14. The order of the three varies, and the numbers may be all
 * digits, start with letters or have letters in the middle, so no fixed position or pattern can be
 * read from them. The companion sentences name two people each. For find, one sentence has a full
 * name and the other a single name.
 */
export const TRAVEL_TRAVELLERS_EXAMPLES = {
  'travel.travellers.find': perLanguage(
    ['find the traveller Anna Reed', 'do we have a passenger called Harris'],
    ['ابحث عن المسافر خالد منصور', 'هل لدينا مسافر باسم العتيبي'],
    ['trouve le voyageur Paul Lemaire', 'a-t-on un passager nommé Bernard'],
    ['busca a la viajera Lucía Vega', 'tenemos algún pasajero apellidado Navarro'],
    ['finde die reisende Petra Schulz', 'haben wir einen passagier namens Hoffmann'],
    ['yolcu Mehmet Kaya’yı bul', 'Aksoy adında yolcumuz var mı'],
    ['найди туриста Игоря Белова', 'есть у нас пассажир по фамилии Соколов'],
  ),
  'travel.travellers.expiring': perLanguage(
    ['whose passport is about to expire', 'any visas running out soon'],
    ['من يوشك جواز سفره على الانتهاء', 'هل من تأشيرات تنتهي قريبًا'],
    ['quels passeports vont expirer', 'des visas arrivent-ils à échéance'],
    ['a quién le va a caducar el pasaporte', 'hay visados a punto de vencer'],
    ['wessen reisepass läuft bald ab', 'enden demnächst visa'],
    ['kimin pasaportunun süresi dolmak üzere', 'yakında biten vize var mı'],
    ['у кого скоро истекает паспорт', 'есть визы, которые вот-вот закончатся'],
  ),
  'travel.travellers.addPassport': perLanguage(
    [
      'add passport X4821937 for Anna Reed, expires 2031-05-14',
      'Tom Baker has a new passport 548219370 valid until 2034-02-01',
    ],
    ['أضف الجواز N4821937 لخالد منصور وينتهي في 2031-05-14', 'ليوسف الخطيب جواز جديد P7730214 صالح حتى 2033-09-30'],
    [
      'ajoute le passeport 21AB48219 à Paul Lemaire, expire le 2032-03-08',
      'Luc Fabre a un nouveau passeport 24CD77302 valable jusqu’au 2034-06-19',
    ],
    [
      'añade el pasaporte PAB482193 a Lucía Vega, caduca el 2031-11-22',
      'Pablo Serra tiene pasaporte nuevo PAC773021 válido hasta 2035-01-10',
    ],
    [
      'trag für Petra Schulz den pass C48219XK7 ein, gültig bis 2032-07-03',
      'Uwe Brandt hat einen neuen pass C77302LM4 bis 2034-10-27',
    ],
    [
      'Mehmet Kaya’ya 2033-04-16 tarihine kadar geçerli U48219370 pasaportunu ekle',
      'Can Öztürk’ün yeni pasaportu U77302145, bitişi 2035-08-05',
    ],
    [
      'добавь паспорт 754821937 туристу Игорь Белов, действует до 2032-12-09',
      'Павел Громов получил паспорт 767730214 до 2034-04-21',
    ],
  ),
  'travel.travellers.linkCompanion': perLanguage(
    ['Anna Reed travels with Tom Baker', 'link Maya Collins and Nina Shah as companions'],
    ['خالد منصور يسافر مع يوسف الخطيب', 'اربط ليلى ناصر وهدى سالم كمرافقتين'],
    ['Paul Lemaire voyage avec Luc Fabre', 'associe Julie Marchand et Inès Carré comme compagnes de voyage'],
    ['Lucía Vega viaja con Pablo Serra', 'vincula a Elena Prieto y Nuria Campos como acompañantes'],
    ['Petra Schulz reist mit Uwe Brandt', 'verknüpfe Sabine Vogt und Karin Roth als mitreisende'],
    ['Mehmet Kaya, Can Öztürk ile seyahat ediyor', 'Zeynep Arslan ve Elif Şahin’i yol arkadaşı olarak bağla'],
    ['Игорь Белов и Павел Громов едут вместе', 'свяжи как попутчиц: Мария Котова и Ольга Лебедева'],
  ),
}
