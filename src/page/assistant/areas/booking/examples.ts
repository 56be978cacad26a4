/*
 * Holds sample requests for booking an appointment, keyed by intent id so that defineIntents can
 * join them to the matching intent.
 */
import { perLanguage } from '../../model/languages'

/**
 * In each language the first phrase carries details such as a person and a time, and the second is
 * a bare request with none.
 */
export const BOOKING_EXAMPLES = {
  'booking.appointments.create': perLanguage(
    ['book a haircut for Maya Collins on tuesday at 3', 'make a new appointment'],
    ['احجز موعد قص شعر لليلى ناصر يوم الثلاثاء الساعة 3', 'أضف موعدًا جديدًا'],
    ['prends rendez-vous pour Julie Marchand mardi à 15 h', 'ajoute un rendez-vous'],
    ['dale cita a Elena Prieto el martes a las 5', 'quiero crear una cita'],
    ['trag Sabine Vogt am dienstag um 15 uhr zum haarschnitt ein', 'neuen termin vergeben'],
    ['Zeynep Arslan’a salı 15.00’e saç kesimi randevusu ver', 'yeni randevu oluştur'],
    ['запиши Марию Котову на стрижку во вторник в 15:00', 'создай новую запись'],
  ),
}
