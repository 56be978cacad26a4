/*
 * Lists the hotel screens that can be asked for by name, each with the permission it needs and a
 * label in seven languages. The ids are merged into HOTEL beside the other intents, and the
 * question handlers pair each one with the call that loads its rows. A new screen therefore needs
 * an entry here and a handler under the same id. Some screens also accept a slot that narrows
 * their list; the rest take none.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'
import { PERIOD_SLOT, QUERY_SLOT } from '../../model/slots'

/**
 * Groups, contracts and rates accept a query, restrictions accept a period; their handlers map
 * these to search text or to from and to. A slot added here has no effect on the call until the
 * handler maps it too. Permissions are written out because they do not follow from the id: booking
 * codes use the reservations permission, staff uses employees, and room types and the room list
 * share one. Labels go in the order English, Arabic, French, Spanish, German, Turkish, Russian,
 * and equal words in two languages are normal, as with "Personal" in Spanish and German.
 */
export const HOTEL_SCREENS = defineScreens('hotel', 'Hotel', {
  'hotel.screen.groups': {
    permission: 'hotel.groups.read',
    label: perLanguage('Groups', 'المجموعات', 'Groupes', 'Grupos', 'Gruppen', 'Gruplar', 'Группы'),
    optionalSlots: [QUERY_SLOT],
  },
  'hotel.screen.contracts': {
    permission: 'hotel.contracts.read',
    label: perLanguage(
      'Season Contracts',
      'عقود المواسم',
      'Contrats de saison',
      'Contratos de temporada',
      'Saisonverträge',
      'Sezon sözleşmeleri',
      'Сезонные договоры',
    ),
    optionalSlots: [QUERY_SLOT],
  },
  'hotel.screen.packages': {
    permission: 'hotel.packages.read',
    label: perLanguage('Packages', 'الباقات', 'Forfaits', 'Paquetes', 'Pakete', 'Paketler', 'Пакеты'),
  },
  'hotel.screen.rates': {
    permission: 'hotel.rates.read',
    label: perLanguage(
      'Rate Plans',
      'خطط الأسعار',
      'Plans tarifaires',
      'Planes de tarifas',
      'Ratenpläne',
      'Fiyat planları',
      'Тарифные планы',
    ),
    optionalSlots: [QUERY_SLOT],
  },
  'hotel.screen.restrictions': {
    permission: 'hotel.restrictions.read',
    label: perLanguage(
      'Manage Restrictions',
      'إدارة القيود',
      'Gestion des restrictions',
      'Gestión de restricciones',
      'Restriktionen',
      'Kısıtlama yönetimi',
      'Ограничения продаж',
    ),
    optionalSlots: [PERIOD_SLOT],
  },
  'hotel.screen.bookingCodes': {
    permission: 'hotel.reservations.read',
    label: perLanguage(
      'Booking Codes',
      'رموز الحجز',
      'Codes de réservation',
      'Códigos de reserva',
      'Buchungscodes',
      'Rezervasyon kodları',
      'Коды бронирования',
    ),
  },
  'hotel.screen.registrations': {
    permission: 'hotel.frontdesk.read',
    label: perLanguage(
      'Guest Registrations',
      'تسجيلات النزلاء',
      'Fiches clients',
      'Registros de huéspedes',
      'Meldescheine',
      'Misafir kayıtları',
      'Регистрации гостей',
    ),
  },
  'hotel.screen.roomTypes': {
    permission: 'hotel.rooms.read',
    label: perLanguage(
      'Room Types',
      'أنواع الغرف',
      'Types de chambres',
      'Tipos de habitación',
      'Zimmertypen',
      'Oda tipleri',
      'Типы номеров',
    ),
  },
  'hotel.screen.roomList': {
    permission: 'hotel.rooms.read',
    label: perLanguage(
      'Room List',
      'قائمة الغرف',
      'Liste des chambres',
      'Lista de habitaciones',
      'Zimmerliste',
      'Oda listesi',
      'Список номеров',
    ),
  },
  'hotel.screen.housekeeping': {
    permission: 'hotel.housekeeping.read',
    label: perLanguage(
      'Housekeeping',
      'التدبير الفندقي',
      'Service d’étage',
      'Limpieza',
      'Housekeeping',
      'Kat hizmetleri',
      'Уборка',
    ),
  },
  'hotel.screen.maintenance': {
    permission: 'hotel.maintenance.read',
    label: perLanguage('Maintenance', 'الصيانة', 'Maintenance', 'Mantenimiento', 'Wartung', 'Bakım', 'Техобслуживание'),
  },
  'hotel.screen.lostFound': {
    permission: 'hotel.lostfound.read',
    label: perLanguage(
      'Lost & Found',
      'المفقودات',
      'Objets trouvés',
      'Objetos perdidos',
      'Fundsachen',
      'Kayıp eşya',
      'Забытые вещи',
    ),
  },
  'hotel.screen.security': {
    permission: 'hotel.security.read',
    label: perLanguage('Security', 'الأمن', 'Sécurité', 'Seguridad', 'Sicherheit', 'Güvenlik', 'Безопасность'),
  },
  'hotel.screen.keyCards': {
    permission: 'hotel.keycards.read',
    label: perLanguage(
      'Key Cards',
      'بطاقات الغرف',
      'Cartes-clés',
      'Tarjetas llave',
      'Schlüsselkarten',
      'Oda kartları',
      'Ключ-карты',
    ),
  },
  'hotel.screen.staff': {
    permission: 'hotel.employees.read',
    label: perLanguage('Staff', 'طاقم العمل', 'Personnel', 'Personal', 'Personal', 'Personel', 'Персонал'),
  },
  'hotel.screen.customers': {
    permission: 'hotel.customers.read',
    label: perLanguage('Customers', 'العملاء', 'Clients', 'Clientes', 'Kunden', 'Müşteriler', 'Клиенты'),
  },
  'hotel.screen.marketing': {
    permission: 'hotel.marketing.read',
    label: perLanguage('Campaigns', 'الحملات', 'Campagnes', 'Campañas', 'Kampagnen', 'Kampanyalar', 'Кампании'),
  },
  'hotel.screen.travelAgents': {
    permission: 'hotel.agents.read',
    label: perLanguage(
      'Travel Agents',
      'وكلاء السفر',
      'Agences de voyages',
      'Agencias de viajes',
      'Reisebüros',
      'Seyahat acenteleri',
      'Турагентства',
    ),
  },
  'hotel.screen.transactionCodes': {
    permission: 'hotel.transaction-codes.read',
    label: perLanguage(
      'Transaction codes',
      'رموز المعاملات',
      'Codes de transaction',
      'Códigos de transacción',
      'Transaktionscodes',
      'İşlem kodları',
      'Коды операций',
    ),
  },
  'hotel.screen.cityLedger': {
    permission: 'hotel.ar-accounts.read',
    label: perLanguage(
      'City Ledger',
      'الحسابات الآجلة',
      'Débiteurs divers',
      'Cuentas a crédito',
      'Debitorenkonten',
      'Cari hesaplar',
      'Дебиторы',
    ),
  },
  'hotel.screen.auditing': {
    permission: 'hotel.auditing.read',
    label: perLanguage('Auditing', 'التدقيق', 'Audit', 'Auditoría', 'Revision', 'Denetim', 'Аудит'),
  },
})
