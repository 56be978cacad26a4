/*
 * Lists the till screens the assistant can answer about directly, as opposed to the intents
 * written out one by one with their own descriptions. An entry needs little more than a read
 * permission and a label in seven languages, and `defineScreens` gets the area's id and name to go
 * with them. A few entries also accept a slot, which lets the sentence narrow what is read.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'
import { PERIOD_SLOT, QUERY_SLOT } from '../../model/slots'

/**
 * The label texts are positional: English, Arabic, French, Spanish, German, Turkish, Russian. They
 * are all strings, so two swapped texts would still compile and show the wrong language.
 * Appointments and catering take a period, promotions and accounts a search text. For appointments
 * a period of 3 to 5 May sends just its first day, `2025-05-03`, and a period without an end sends
 * no argument at all.
 */
export const POS_SCREENS = defineScreens('pos', 'POS', {
  'pos.screen.shifts': {
    permission: 'pos.cash-sessions.read',
    label: perLanguage('Shifts', 'الورديات', 'Services', 'Turnos', 'Schichten', 'Vardiyalar', 'Смены'),
  },
  'pos.screen.counterOrders': {
    permission: 'pos.kitchen.read',
    label: perLanguage(
      'Counter orders',
      'طلبات الكاونتر',
      'Commandes au comptoir',
      'Pedidos de mostrador',
      'Thekenbestellungen',
      'Tezgâh siparişleri',
      'Заказы у стойки',
    ),
  },
  'pos.screen.appointments': {
    permission: 'pos.appointments.read',
    label: perLanguage('Appointments', 'المواعيد', 'Rendez-vous', 'Citas', 'Termine', 'Randevular', 'Записи'),
    optionalSlots: [PERIOD_SLOT],
  },
  'pos.screen.catering': {
    permission: 'pos.catering.read',
    label: perLanguage('Catering', 'خدمات الضيافة', 'Traiteur', 'Catering', 'Catering', 'Toplu yemek', 'Кейтеринг'),
    optionalSlots: [PERIOD_SLOT],
  },
  'pos.screen.commission': {
    permission: 'pos.commission.read',
    label: perLanguage('Commission', 'العمولة', 'Commission', 'Comisión', 'Provision', 'Komisyon', 'Комиссия'),
  },
  'pos.screen.categories': {
    permission: 'pos.products.read',
    label: perLanguage('Categories', 'الفئات', 'Catégories', 'Categorías', 'Kategorien', 'Kategoriler', 'Категории'),
  },
  'pos.screen.promotions': {
    permission: 'pos.promotions.read',
    label: perLanguage(
      'Promotions',
      'العروض الترويجية',
      'Promotions',
      'Promociones',
      'Aktionen',
      'Promosyonlar',
      'Акции',
    ),
    optionalSlots: [QUERY_SLOT],
  },
  'pos.screen.modifiers': {
    permission: 'pos.modifiers.read',
    label: perLanguage('Modifiers', 'الإضافات', 'Options', 'Modificadores', 'Extras', 'Ek seçenekler', 'Модификаторы'),
  },
  'pos.screen.suppliers': {
    permission: 'pos.suppliers.read',
    label: perLanguage(
      'Suppliers',
      'الموردون',
      'Fournisseurs',
      'Proveedores',
      'Lieferanten',
      'Tedarikçiler',
      'Поставщики',
    ),
  },
  'pos.screen.customers': {
    permission: 'pos.customers.read',
    label: perLanguage('Customers', 'العملاء', 'Clients', 'Clientes', 'Kunden', 'Müşteriler', 'Клиенты'),
  },
  'pos.screen.accounts': {
    permission: 'pos.accounts.read',
    label: perLanguage(
      'Unpaid accounts',
      'الحسابات غير المسددة',
      'Comptes impayés',
      'Cuentas pendientes',
      'Offene Konten',
      'Ödenmemiş hesaplar',
      'Неоплаченные счета',
    ),
    optionalSlots: [QUERY_SLOT],
  },
})
