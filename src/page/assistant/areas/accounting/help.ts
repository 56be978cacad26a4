/*
 * Holds the fixed help text on how to create an invoice, as a short answer and as a list of steps.
 */
import type { ExplainContent } from '../../model/intent'

/**
 * The answer is written in seven languages, the steps only in English and Arabic. Both step lists
 * hold the same five steps in the same order. The texts quote the names of the screen and its
 * button, so renaming either in the app means changing them here in every language.
 */
export const INVOICES_HELP: ExplainContent = {
  answer: {
    en: 'Open Invoices, choose New invoice, then add the customer and the lines. Issuing it posts it to the ledger by itself.',
    ar: 'افتح الفواتير واختر فاتورة جديدة، ثم أضف العميل والبنود. عند إصدارها تُرحَّل إلى دفتر الأستاذ تلقائيًا.',
    fr: 'Ouvrez Factures, choisissez Nouvelle facture, puis ajoutez le client et les lignes. Une fois émise, elle se comptabilise seule.',
    es: 'Abre Facturas, elige Nueva factura y añade el cliente y las líneas. Al emitirla se contabiliza sola.',
    de: 'Öffnen Sie Rechnungen, wählen Sie Neue Rechnung und erfassen Sie Kunde und Positionen. Beim Ausstellen wird sie automatisch gebucht.',
    tr: 'Faturalar’ı açın, Yeni fatura’yı seçin, müşteriyi ve satırları ekleyin. Fatura kesilince deftere kendiliğinden işlenir.',
    ru: 'Откройте «Счета», выберите «Новый счёт», укажите клиента и строки. После выставления счёт проводится сам.',
  },
  steps: {
    en: [
      'Open Invoices.',
      'Choose New invoice.',
      'Pick the customer and the dates.',
      'Add the lines with their tax.',
      'Issue the invoice.',
    ],
    ar: ['افتح الفواتير.', 'اختر فاتورة جديدة.', 'حدّد العميل والتواريخ.', 'أضف البنود وضريبتها.', 'أصدر الفاتورة.'],
  },
}
