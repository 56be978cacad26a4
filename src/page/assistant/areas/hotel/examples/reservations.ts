/*
 * Holds example sentences for booking a room, in seven languages, keyed by the intent id that
 * defineIntents receives alongside them.
 */
import { perLanguage } from '../../../model/languages'

/**
 * Each language has one detailed request and one bare one. Names and days vary: the Arabic stay
 * runs Thursday to Saturday.
 */
export const HOTEL_RESERVATIONS_EXAMPLES = {
  'hotel.reservations.create': perLanguage(
    ['book a double room for Anna Reed from friday to sunday', 'make a new reservation'],
    ['احجز غرفة مزدوجة لخالد منصور من الخميس إلى السبت', 'أنشئ حجزًا جديدًا'],
    ['réserve une chambre double pour Paul Lemaire ce week-end', 'fais une nouvelle réservation'],
    ['reserva una doble para Lucía Vega del viernes al domingo', 'quiero hacer una reserva nueva'],
    ['buche ein doppelzimmer für Petra Schulz von freitag bis sonntag', 'neue reservierung anlegen'],
    ['Mehmet Kaya için cumadan pazara çift kişilik oda ayır', 'yeni rezervasyon yap'],
    ['забронируй двухместный номер для Игоря Белова с пятницы по воскресенье', 'создай новую бронь'],
  ),
}
