import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'
import { PERIOD_SLOT, QUERY_SLOT } from '../../model/slots'

export const LOGISTICS_SCREENS = defineScreens('logistics', 'Logistics', {
  'logistics.screen.shipments': {
    permission: 'logistics.shipments.read',
    label: perLanguage('Shipments', 'الشحنات', 'Expéditions', 'Envíos', 'Sendungen', 'Sevkiyatlar', 'Отправления'),
  },
  'logistics.screen.routes': {
    permission: 'logistics.routes.read',
    label: perLanguage('Routes', 'المسارات', 'Tournées', 'Rutas', 'Touren', 'Rotalar', 'Маршруты'),
    optionalSlots: [PERIOD_SLOT],
  },
  'logistics.screen.dispatch': {
    permission: 'logistics.dispatch.read',
    label: perLanguage(
      'Dispatch',
      'التوزيع',
      'Répartition',
      'Despacho',
      'Disposition',
      'Sevk planlama',
      'Диспетчерская',
    ),
    optionalSlots: [PERIOD_SLOT],
  },
  'logistics.screen.fleet': {
    permission: 'logistics.fleet.read',
    label: perLanguage('Fleet', 'الأسطول', 'Flotte', 'Flota', 'Fuhrpark', 'Filo', 'Автопарк'),
    optionalSlots: [PERIOD_SLOT],
  },
  'logistics.screen.drivers': {
    permission: 'logistics.drivers.read',
    label: perLanguage('Drivers', 'السائقون', 'Chauffeurs', 'Conductores', 'Fahrer', 'Sürücüler', 'Водители'),
    optionalSlots: [PERIOD_SLOT],
  },
  'logistics.screen.maintenance': {
    permission: 'logistics.maintenance.read',
    label: perLanguage('Maintenance', 'الصيانة', 'Maintenance', 'Mantenimiento', 'Wartung', 'Bakım', 'Техобслуживание'),
  },
  'logistics.screen.fuel': {
    permission: 'logistics.fuel.read',
    label: perLanguage('Fuel', 'الوقود', 'Carburant', 'Combustible', 'Kraftstoff', 'Yakıt', 'Топливо'),
  },
  'logistics.screen.warehouses': {
    permission: 'logistics.warehouses.read',
    label: perLanguage('Warehouses', 'المستودعات', 'Entrepôts', 'Almacenes', 'Lager', 'Depolar', 'Склады'),
    examples: { tr: ['lojistik depolarını listele', 'lojistikte kaç depomuz var'] },
  },
  'logistics.screen.customers': {
    permission: 'logistics.customers.read',
    label: perLanguage('Customers', 'العملاء', 'Clients', 'Clientes', 'Kunden', 'Müşteriler', 'Клиенты'),
  },
  'logistics.screen.rates': {
    permission: 'logistics.rates.read',
    label: perLanguage('Rates', 'الأسعار', 'Tarifs', 'Tarifas', 'Tarife', 'Tarifeler', 'Тарифы'),
    optionalSlots: [QUERY_SLOT],
  },
  'logistics.screen.invoices': {
    permission: 'logistics.invoices.read',
    label: perLanguage('Invoices', 'الفواتير', 'Factures', 'Facturas', 'Rechnungen', 'Faturalar', 'Счета'),
    optionalSlots: [QUERY_SLOT],
  },
  'logistics.screen.settlements': {
    permission: 'logistics.settlements.read',
    label: perLanguage(
      'Driver settlements',
      'تسويات السائقين',
      'Décomptes chauffeurs',
      'Liquidaciones de conductores',
      'Fahrerabrechnungen',
      'Sürücü hakedişleri',
      'Расчёты с водителями',
    ),
  },
})
