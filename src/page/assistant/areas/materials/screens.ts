/*
 * Declares the materials screens that the assistant can list, from categories to suppliers. Each
 * has a read permission and a label in seven languages, and its key is matched by a screenHandler
 * entry that names the API call. Most need nothing more; warehouses also accepts a search text.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'
import { QUERY_SLOT } from '../../model/slots'

/**
 * Labels go by position: English, Arabic, French, Spanish, German, Turkish, Russian, so in the
 * issues entry the sixth text, 'Stok çıkışları', is the Turkish one. Permissions do not always
 * follow the key: categories is read under materials.items.read, stockCounts under
 * materials.counts.read and purchaseOrders under materials.purchasing.read. Check the permission
 * itself and do not derive it from the name. Warehouses adds its own Turkish examples for listing
 * and counting, and its optional query slot lets a person narrow the list by name.
 */
export const MATERIALS_SCREENS = defineScreens('materials', 'Materials', {
  'materials.screen.categories': {
    permission: 'materials.items.read',
    label: perLanguage('Categories', 'الفئات', 'Catégories', 'Categorías', 'Kategorien', 'Kategoriler', 'Категории'),
  },
  'materials.screen.units': {
    permission: 'materials.units.read',
    label: perLanguage('Units', 'الوحدات', 'Unités', 'Unidades', 'Einheiten', 'Birimler', 'Единицы измерения'),
  },
  'materials.screen.issues': {
    permission: 'materials.issues.read',
    label: perLanguage('Issues', 'أذونات الصرف', 'Sorties', 'Salidas', 'Entnahmen', 'Stok çıkışları', 'Выдача'),
  },
  'materials.screen.warehouses': {
    permission: 'materials.warehouses.read',
    label: perLanguage('Warehouses', 'المستودعات', 'Entrepôts', 'Almacenes', 'Lager', 'Depolar', 'Склады'),
    optionalSlots: [QUERY_SLOT],
    examples: { tr: ['depolarımızı listele', 'kaç depomuz var'] },
  },
  'materials.screen.adjustments': {
    permission: 'materials.adjustments.read',
    label: perLanguage(
      'Adjustments',
      'التسويات',
      'Ajustements',
      'Ajustes',
      'Korrekturen',
      'Düzeltmeler',
      'Корректировки',
    ),
  },
  'materials.screen.stockCounts': {
    permission: 'materials.counts.read',
    label: perLanguage(
      'Stock Counts',
      'الجرد',
      'Inventaires',
      'Recuentos',
      'Inventuren',
      'Stok sayımları',
      'Инвентаризации',
    ),
  },
  'materials.screen.requisitions': {
    permission: 'materials.requisitions.read',
    label: perLanguage(
      'Requisitions',
      'طلبات الشراء',
      'Demandes d’achat',
      'Solicitudes de compra',
      'Bedarfsanforderungen',
      'Satın alma talepleri',
      'Заявки на закупку',
    ),
  },
  'materials.screen.purchaseOrders': {
    permission: 'materials.purchasing.read',
    label: perLanguage(
      'Purchase Orders',
      'أوامر الشراء',
      'Bons de commande',
      'Órdenes de compra',
      'Bestellungen',
      'Satın alma siparişleri',
      'Заказы поставщикам',
    ),
  },
  'materials.screen.suppliers': {
    permission: 'materials.suppliers.read',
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
})
