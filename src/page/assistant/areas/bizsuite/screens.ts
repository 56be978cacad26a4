/*
 * Declares the Business Suite screens the assistant knows, as one table passed to defineScreens
 * under the area id 'bizsuite'. Each entry pairs a screen id with the read permission it names and
 * a label in seven languages. Labels go through perLanguage by position, so the table depends on
 * one fixed language order.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'
import { QUERY_SLOT } from '../../model/slots'

/**
 * Label arguments run English, Arabic, French, Spanish, German, Turkish, Russian; swapping two
 * strings still type-checks but shows the wrong language. Ids and permissions need not share a
 * word: 'deliveryNotes' is guarded by 'bizsuite.deliveries.read'. Items adds sample phrases for
 * Arabic and French alone, and warehouses is the one screen that accepts a query slot.
 */
export const BIZSUITE_SCREENS = defineScreens('bizsuite', 'Business Suite', {
  'bizsuite.screen.companies': {
    permission: 'bizsuite.companies.read',
    label: perLanguage('Companies', 'الشركات', 'Entreprises', 'Empresas', 'Unternehmen', 'Şirketler', 'Компании'),
  },
  'bizsuite.screen.deliveryNotes': {
    permission: 'bizsuite.deliveries.read',
    label: perLanguage(
      'Delivery Notes',
      'إشعارات التسليم',
      'Bons de livraison',
      'Albaranes',
      'Lieferscheine',
      'İrsaliyeler',
      'Накладные',
    ),
  },
  'bizsuite.screen.customers': {
    permission: 'bizsuite.customers.read',
    label: perLanguage('Customers', 'العملاء', 'Clients', 'Clientes', 'Kunden', 'Müşteriler', 'Клиенты'),
  },
  'bizsuite.screen.vendors': {
    permission: 'bizsuite.vendors.read',
    label: perLanguage(
      'Vendors',
      'الموردون',
      'Fournisseurs',
      'Proveedores',
      'Lieferanten',
      'Tedarikçiler',
      'Поставщики',
    ),
  },
  'bizsuite.screen.items': {
    permission: 'bizsuite.items.read',
    label: perLanguage('Items', 'الأصناف', 'Articles', 'Artículos', 'Artikel', 'Kalemler', 'Позиции'),
    examples: {
      ar: ['ماذا يوجد في قائمة الأصناف', 'اعرض قائمة الأصناف'],
      fr: ['qu’y a-t-il dans la liste des articles', 'montre la liste des articles'],
    },
  },
  'bizsuite.screen.warehouses': {
    permission: 'bizsuite.warehouses.read',
    label: perLanguage('Warehouses', 'المستودعات', 'Entrepôts', 'Almacenes', 'Lager', 'Depolar', 'Склады'),
    optionalSlots: [QUERY_SLOT],
  },
  'bizsuite.screen.stockMoves': {
    permission: 'bizsuite.stock.read',
    label: perLanguage(
      'Stock Moves',
      'حركات المخزون',
      'Mouvements de stock',
      'Movimientos de stock',
      'Lagerbewegungen',
      'Stok hareketleri',
      'Движения запасов',
    ),
  },
})
