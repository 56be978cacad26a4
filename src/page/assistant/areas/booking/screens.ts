/*
 * Declares the three booking screens, each with its read permission and a label in seven
 * languages.
 */
import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'

/**
 * The resources screen is guarded by 'booking.availability.read', not by a permission named after
 * it. Its ids must match the screen handlers among the booking questions.
 */
export const BOOKING_SCREENS = defineScreens('booking', 'Booking', {
  'booking.screen.services': {
    permission: 'booking.services.read',
    label: perLanguage('Services', 'الخدمات', 'Prestations', 'Servicios', 'Leistungen', 'Hizmetler', 'Услуги'),
  },
  'booking.screen.resources': {
    permission: 'booking.availability.read',
    label: perLanguage('Resources', 'الموارد', 'Ressources', 'Recursos', 'Ressourcen', 'Kaynaklar', 'Ресурсы'),
  },
  'booking.screen.customers': {
    permission: 'booking.customers.read',
    label: perLanguage('Customers', 'العملاء', 'Clients', 'Clientes', 'Kunden', 'Müşteriler', 'Клиенты'),
  },
})
