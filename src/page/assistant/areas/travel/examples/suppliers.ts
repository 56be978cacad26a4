/*
 * Gives sample sentences for finding suppliers, looking up their services, recording
 * confirmations, and asking about vouchers and travel insurance. Each intent has two sentences per
 * language, passed by position as English, Arabic, French, Spanish, German, Turkish and Russian.
 * Several intents lie close together, so the sentences mark the border between them: a supplier by
 * name or description against all suppliers of a kind, and a question about what is unconfirmed
 * against a report that something now is. A sentence moved across such a border would blur both
 * intents.
 */
import { perLanguage } from '../../../model/languages'

/**
 * For confirm, the first sentence in each language gives a docket code, a confirmation number and
 * a person, while the second gives the docket and the person but no number, so both forms are
 * covered. For unconfirmed, one sentence asks about everything and the other about a single
 * docket, as with DK-1042. The catalogue pairs the menus of a named restaurant with an entry fee
 * for which no supplier is named. The insurance pair asks once about one traveller and once about
 * policies that end soon.
 */
export const TRAVEL_SUPPLIERS_EXAMPLES = {
  'travel.suppliers.search': perLanguage(
    ['find the supplier Blue Coast Transfers', 'search our travel suppliers for a guide'],
    ['ابحث عن المورد نقليات الساحل الأزرق', 'ابحث بين موردي السفر عن مرشد'],
    ['trouve le prestataire Transferts Riviera', 'cherche un guide parmi nos prestataires'],
    ['busca el proveedor Traslados Costa Azul', 'busca un guía entre nuestros proveedores'],
    ['finde den leistungsträger Küstentransfer', 'such unter unseren partnern einen reiseleiter'],
    ['Mavi Kıyı Transfer tedarikçisini bul', 'tedarikçilerimiz arasında rehber ara'],
    ['найди поставщика Лазурный Трансфер', 'поищи гида среди наших поставщиков'],
  ),
  'travel.suppliers.byKind': perLanguage(
    ['which hotels do we work with', 'list our restaurant suppliers'],
    ['ما الفنادق التي نتعامل معها', 'اعرض المطاعم الموردة لنا'],
    ['avec quels hôtels travaille-t-on', 'liste nos restaurants partenaires'],
    ['con qué hoteles trabajamos', 'lista nuestros restaurantes proveedores'],
    ['mit welchen hotels arbeiten wir', 'liste unsere restaurants unter den partnern auf'],
    ['hangi otellerle çalışıyoruz', 'anlaşmalı restoranlarımızı listele'],
    ['с какими отелями мы работаем', 'перечисли наши рестораны-партнёры'],
  ),
  'travel.services.catalogue': perLanguage(
    ['what menus do we have from Cedar Terrace', 'what is the entry fee for the old citadel'],
    ['ما قوائم الطعام المسجلة لمطعم بيت الزيتون', 'كم رسم دخول القلعة'],
    ['quels menus avons-nous chez La Table du Port', 'quel est le droit d’entrée de la citadelle'],
    ['qué menús tenemos de Casa Olivo', 'cuánto cuesta la entrada al alcázar'],
    ['welche menüs haben wir vom Gasthaus Linde', 'was kostet der eintritt zur burg'],
    ['Zeytin Evi’nin hangi menüleri kayıtlı', 'kalenin giriş ücreti ne kadar'],
    ['какие меню у нас есть от ресторана Олива', 'сколько стоит вход в крепость'],
  ),
  'travel.services.unconfirmed': perLanguage(
    ['which services are not confirmed by suppliers', 'what is still unconfirmed on DK-1042'],
    ['ما الخدمات التي لم يؤكدها الموردون', 'ما الذي لم يتأكد في الملف DK-1042'],
    ['quelles prestations ne sont pas confirmées', 'que reste-t-il à confirmer sur DK-2153'],
    ['qué servicios no han confirmado los proveedores', 'qué falta por confirmar en DK-3264'],
    ['welche leistungen sind vom partner noch unbestätigt', 'was ist bei DK-4375 noch nicht bestätigt'],
    ['tedarikçiler hangi hizmetleri teyit etmedi', 'DK-5486 dosyasında teyitsiz ne kaldı'],
    ['какие услуги не подтверждены поставщиками', 'что ещё не подтверждено по DK-6597'],
  ),
  'travel.services.confirm': perLanguage(
    [
      'the hotel on DK-1042 is confirmed, number 88213, by Maria',
      'record the transfer for DK-1038 as confirmed by Omar',
    ],
    ['تأكد فندق الملف DK-1042 برقم 88213 بواسطة مريم', 'سجّل تأكيد النقل في DK-1027 من قبل عمر'],
    ['l’hôtel de DK-2153 est confirmé, numéro 77410, par Sophie', 'note le transfert de DK-2140 confirmé par Karim'],
    [
      'el hotel de DK-3264 está confirmado, número 66125, por Rosa',
      'apunta el traslado de DK-3251 confirmado por Luis',
    ],
    [
      'das hotel zu DK-4375 ist bestätigt, nummer 55938, von Anja',
      'transfer zu DK-4362 als bestätigt von Markus eintragen',
    ],
    [
      'DK-5486 oteli 44702 numarasıyla teyit edildi, onaylayan Merve',
      'DK-5470 transferini teyitli kaydet, onaylayan Cem',
    ],
    ['отель по DK-6597, номер 33816, подтвердила Марина', 'трансфер по DK-6581 подтвердил Олег'],
  ),
  'travel.services.vouchers': perLanguage(
    ['which vouchers are ready to print', 'can I print the hotel vouchers yet'],
    ['ما القسائم الجاهزة للطباعة', 'هل أستطيع طباعة قسائم الفنادق الآن'],
    ['quels vouchers sont prêts à imprimer', 'puis-je déjà éditer les bons d’hôtel'],
    ['qué bonos están listos para imprimir', 'puedo sacar ya los bonos de hotel'],
    ['welche voucher sind druckfertig', 'kann ich die hotelgutscheine schon drucken'],
    ['hangi voucherlar basılmaya hazır', 'otel voucherlarını artık yazdırabilir miyim'],
    ['какие ваучеры готовы к печати', 'уже можно печатать ваучеры на отели'],
  ),
  'travel.insurance.policies': perLanguage(
    ['is Anna Reed insured for her trip', 'which travel policies end soon'],
    ['هل خالد منصور مؤمَّن في رحلته', 'ما وثائق تأمين السفر التي تنتهي قريبًا'],
    ['Paul Lemaire est-il assuré pour son voyage', 'quelles assurances voyage expirent bientôt'],
    ['tiene seguro Lucía Vega para su viaje', 'qué pólizas de viaje terminan pronto'],
    ['ist Petra Schulz für ihre reise versichert', 'welche reisepolicen enden bald'],
    ['Mehmet Kaya’nın seyahat sigortası var mı', 'hangi seyahat poliçeleri yakında bitiyor'],
    ['Игорь Белов застрахован на поездку', 'какие туристические полисы скоро заканчиваются'],
  ),
}
