/*
 * Holds sentences a person might type to ask for stock, outlet, room, rate or housekeeping work,
 * in seven languages. The map goes to defineIntents together with the property intents, and the
 * intent id is what ties a group of sentences to its definition. Within a group each language has
 * its own array, and perLanguage receives those arrays by position, not by name. The sentences are
 * data only: the handlers for the same ids do the work, and they are registered elsewhere under
 * the same strings, so an id has to be renamed in all these places together.
 */
import { perLanguage } from '../../../model/languages'

/**
 * The argument order is English, Arabic, French, Spanish, German, Turkish, Russian. Swapping two
 * arrays still type-checks, because all are string lists, but files the sentences under the wrong
 * language. Within one intent the languages carry the same number of sentences, two or three. They
 * are adapted rather than translated word for word: the breakfast rate is 140 a night in English,
 * 520 in Arabic and 4200 in Turkish. The stock sentences carry what their handler looks for: "we
 * used 4 bottles of water in room 204" has a quantity of 4, words to match against item names, and
 * room number 204.
 */
export const HOTEL_PROPERTY_EXAMPLES = {
  'hotel.stock.recordUse': perLanguage(
    ['we used 4 bottles of water in room 204', 'record 10 napkin packs used in the restaurant'],
    ['استهلكنا 4 عبوات ماء في الغرفة 204', 'سجّل استخدام 10 رزم مناديل في المطعم'],
    ['on a mis 4 bouteilles d’eau dans la 204', 'note 10 paquets de serviettes consommés au restaurant'],
    ['hemos gastado 4 botellas de agua en la 204', 'apunta 10 paquetes de servilletas usados en el restaurante'],
    ['in zimmer 204 wurden 4 flaschen wasser verbraucht', 'buche 10 packungen servietten fürs restaurant aus'],
    ['204 numaralı odada 4 şişe su kullandık', 'restoranda 10 paket peçete kullanımını kaydet'],
    ['в номер 204 ушло 4 бутылки воды', 'спиши 10 пачек салфеток на ресторан'],
  ),
  'hotel.outlets.setHours': perLanguage(
    ["change the restaurant's opening hours", 'keep the bar open until midnight'],
    ['غيّر ساعات عمل المطعم', 'اجعل المقهى يعمل حتى منتصف الليل'],
    ['modifie les horaires du restaurant', 'laisse le bar ouvert jusqu’à minuit'],
    ['cambia el horario del restaurante', 'que el bar abra hasta medianoche'],
    ['ändere die öffnungszeiten des restaurants', 'die bar soll bis mitternacht offen sein'],
    ['restoranın çalışma saatlerini değiştir', 'bar gece yarısına kadar açık kalsın'],
    ['измени часы работы ресторана', 'пусть бар работает до полуночи'],
  ),
  'hotel.outlets.openNow': perLanguage(
    ['is the restaurant open now', 'where can a guest eat at this hour'],
    ['هل المطعم مفتوح الآن', 'أين يمكن للنزيل أن يأكل في هذه الساعة'],
    ['le restaurant est-il ouvert', 'où un client peut-il manger à cette heure-ci'],
    ['está abierto el restaurante', 'dónde puede comer un huésped a esta hora'],
    ['hat das restaurant gerade offen', 'wo bekommt ein gast um diese zeit etwas zu essen'],
    ['restoran şu an açık mı', 'misafir bu saatte nerede yemek yiyebilir'],
    ['ресторан сейчас открыт', 'где гость может поесть в это время'],
  ),
  'hotel.roomTypes.create': perLanguage(
    ['add a room type', 'create single, double and family room types', 'new room type JS, junior suite, sleeps 3'],
    ['أضف نوع غرفة', 'أنشئ أنواع الغرف مفردة ومزدوجة وعائلية', 'نوع جديد JS جناح صغير يتسع لثلاثة'],
    [
      'ajoute un type de chambre',
      'crée les types simple, double et familiale',
      'nouveau type JS, suite junior, 3 personnes',
    ],
    [
      'añade un tipo de habitación',
      'crea los tipos individual, doble y familiar',
      'tipo nuevo JS, suite júnior, para 3',
    ],
    [
      'zimmertyp anlegen',
      'lege einzel-, doppel- und familienzimmer als typen an',
      'neuer typ JS, juniorsuite, für 3 personen',
    ],
    [
      'oda tipi ekle',
      'tek kişilik, çift kişilik ve aile odası tiplerini oluştur',
      'yeni tip JS, junior süit, 3 kişilik',
    ],
    ['добавь тип номера', 'создай типы одноместный, двухместный и семейный', 'новый тип JS, полулюкс на 3 гостей'],
  ),
  'hotel.rooms.create': perLanguage(
    ['add a room', 'add rooms 201 to 210 as doubles on floor 2', 'create room 501 as a suite'],
    ['أضف غرفة', 'أضف الغرف من 201 إلى 210 مزدوجة في الطابق الثاني', 'أنشئ الغرفة 501 جناحًا'],
    ['ajoute une chambre', 'crée les chambres 201 à 210 en double au 2e étage', 'ajoute la 501 en suite'],
    [
      'añade una habitación',
      'crea de la 201 a la 210 como dobles en la segunda planta',
      'da de alta la 501 como suite',
    ],
    ['zimmer anlegen', 'lege die zimmer 201 bis 210 als doppelzimmer im 2. stock an', 'neues zimmer 501 als suite'],
    ['oda ekle', '2. kata 201’den 210’a kadar çift kişilik oda ekle', '501 numaralı odayı süit olarak oluştur'],
    ['добавь номер', 'заведи номера с 201 по 210, двухместные, второй этаж', 'создай номер 501 как люкс'],
  ),
  'hotel.ratePlans.create': perLanguage(
    [
      'create a rate plan',
      'add a bed and breakfast rate for doubles at 140 a night',
      'set up room only and half board plans for the summer',
    ],
    ['أنشئ خطة أسعار', 'أضف سعرًا مع الإفطار للغرف المزدوجة بـ 520 لليلة', 'جهّز خطتي إقامة فقط ونصف إقامة للصيف'],
    [
      'crée un plan tarifaire',
      'ajoute un tarif petit-déjeuner inclus à 130 la nuit pour les doubles',
      'prépare les tarifs chambre seule et demi-pension pour l’été',
    ],
    [
      'crea un plan de tarifas',
      'añade una tarifa con desayuno para dobles a 110 la noche',
      'prepara tarifas de solo alojamiento y media pensión para el verano',
    ],
    [
      'ratenplan anlegen',
      'neue rate mit frühstück fürs doppelzimmer zu 135 pro nacht',
      'richte für den sommer raten ohne verpflegung und mit halbpension ein',
    ],
    [
      'fiyat planı oluştur',
      'çift kişilik odaya gecelik 4200 liradan oda kahvaltı fiyatı ekle',
      'yaz için sadece oda ve yarım pansiyon planları aç',
    ],
    [
      'создай тарифный план',
      'добавь тариф с завтраком для двухместных по 7500 за ночь',
      'заведи на лето тарифы без питания и с полупансионом',
    ],
  ),
  'hotel.housekeeping.addTask': perLanguage(
    ['room 204 needs an urgent clean by 2', 'add turn-down for rooms 301, 302 and 305'],
    ['الغرفة 204 تحتاج تنظيفًا عاجلًا قبل الثانية', 'أضف تجهيزًا مسائيًا للغرف 301 و302 و305'],
    ['la 204 est à nettoyer en urgence avant 14 h', 'ajoute la couverture pour les 301, 302 et 305'],
    ['hay que limpiar la 204 con urgencia antes de las 2', 'añade cobertura para la 301, la 302 y la 305'],
    ['zimmer 204 muss dringend bis 14 uhr gereinigt werden', 'aufdeckservice für 301, 302 und 305 eintragen'],
    ['204 saat 14’e kadar acil temizlensin', '301, 302 ve 305’e akşam servisi ekle'],
    ['номер 204 нужно срочно убрать до двух', 'добавь вечернюю подготовку для 301, 302 и 305'],
  ),
}
