/*
 * Holds the ready-made explanation of how to receive stock, in seven languages. The
 * materials.receiving.explain intent carries it as its content, so no API call is needed to
 * answer.
 */
import type { ExplainContent } from '../../model/intent'

/**
 * Each text quotes the name of the Receiving screen in its own language, so a renamed screen needs
 * its sentence changed here too. Keep the steps the same in all seven.
 */
export const RECEIVING_HELP: ExplainContent = {
  answer: {
    en: 'Open Receiving, pick the purchase order and enter the quantities that arrived. Stock goes up by itself.',
    ar: 'افتح الاستلام واختر أمر الشراء وأدخل الكميات التي وصلت. يزيد المخزون تلقائيًا.',
    fr: 'Ouvrez Réception, choisissez le bon de commande et saisissez les quantités reçues. Le stock augmente de lui-même.',
    es: 'Abre Recepción, elige la orden de compra e indica las cantidades recibidas. Las existencias suben solas.',
    de: 'Öffnen Sie Wareneingang, wählen Sie die Bestellung und erfassen Sie die gelieferten Mengen. Der Bestand steigt von selbst.',
    tr: 'Mal kabul’ü açın, satın alma siparişini seçin ve gelen miktarları girin. Stok kendiliğinden artar.',
    ru: 'Откройте «Приёмку», выберите заказ поставщику и введите полученное количество. Остаток увеличится сам.',
  },
}
