/*
 * Supplies the fixed text that explains how to make a reservation. The explain intent in the
 * reservations group carries it as its explainContent, so the text needs no server call.
 */
import type { ExplainContent } from '../../model/intent'

/**
 * The short answer exists in seven languages, the step list in English and Arabic. Both step lists
 * have five entries in the same order, from opening the screen to saving, so a change to the
 * procedure touches both lists and every answer.
 */
export const RESERVATIONS_HELP: ExplainContent = {
  answer: {
    en: 'Open New Reservation, enter the guest and the dates, then pick a room type and rate. Saving holds the room by itself.',
    ar: 'افتح حجز جديد وأدخل النزيل والتواريخ، ثم اختر نوع الغرفة والسعر. عند الحفظ تُحجز الغرفة تلقائيًا.',
    fr: 'Ouvrez Nouvelle réservation, saisissez le client et les dates, puis la chambre et le tarif. L’enregistrement bloque la chambre.',
    es: 'Abre Nueva reserva, indica el huésped y las fechas y elige habitación y tarifa. Al guardar, la habitación queda bloqueada.',
    de: 'Öffnen Sie Neue Reservierung, erfassen Sie Gast und Daten und wählen Sie Zimmertyp und Rate. Das Speichern hält das Zimmer frei.',
    tr: 'Yeni rezervasyon’u açın, misafiri ve tarihleri girin, oda tipini ve fiyatı seçin. Kaydedince oda kendiliğinden ayrılır.',
    ru: 'Откройте «Новое бронирование», укажите гостя и даты, выберите тип номера и тариф. После сохранения номер закрепится сам.',
  },
  steps: {
    en: [
      'Open New Reservation.',
      'Find the guest or enter a new one.',
      'Enter the arrival and departure dates.',
      'Pick the room type and the rate plan.',
      'Save the reservation.',
    ],
    ar: [
      'افتح حجز جديد.',
      'ابحث عن النزيل أو أدخل نزيلًا جديدًا.',
      'أدخل تاريخي الوصول والمغادرة.',
      'اختر نوع الغرفة وخطة الأسعار.',
      'احفظ الحجز.',
    ],
  },
}
