/*
 * Holds sample phrases for creating an invoice, in seven lists whose order (English, Arabic,
 * French, Spanish, German, Turkish, Russian) ties each to its language.
 */
import { perLanguage } from '../../../model/languages'

/**
 * Each list goes from full to bare: a customer with an amount and currency, a customer with a
 * service but no price, then a request with no details.
 */
export const ACCOUNTING_INVOICES_EXAMPLES = {
  'accounting.invoices.create': perLanguage(
    [
      'create an invoice for Harbour Foods for 1200 USD',
      'bill Lena Ortiz for three days of consulting',
      'I need a new invoice',
    ],
    ['أنشئ فاتورة لشركة النخيل بمبلغ 4500 SAR', 'اعمل فاتورة لسامر حداد عن ثلاثة أيام استشارات', 'أريد فاتورة جديدة'],
    [
      'crée une facture de 850 EUR pour Maison Girard',
      'facture deux jours de formation à Claire Petit',
      'je dois faire une facture',
    ],
    [
      'haz una factura de 640 EUR a Talleres Ruiz',
      'factúrale a Marta Gil cinco horas de soporte',
      'necesito una factura nueva',
    ],
    [
      'erstelle eine rechnung über 980 EUR für Bäckerei Lindner',
      'stell Jonas Weber zwei tage montage in rechnung',
      'neue rechnung schreiben',
    ],
    [
      'Yıldız Gıda için 15000 TRY tutarında fatura kes',
      'Ayşe Demir’e üç günlük danışmanlığı faturala',
      'yeni fatura oluştur',
    ],
    [
      'выстави счёт компании Северный Ветер на 48000 RUB',
      'сделай счёт Анне Орловой за две консультации',
      'нужен новый счёт',
    ],
  ),
}
