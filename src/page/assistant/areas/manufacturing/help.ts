/*
 * Holds the fixed text, in seven languages, that explains how to start a work order.
 */
import type { ExplainContent } from '../../model/intent'

/**
 * Each text names the Work Orders page and its Start button in its own language, so a new label on
 * either has to be repeated here. There is only an answer and no list of steps.
 */
export const WORKORDERS_HELP: ExplainContent = {
  answer: {
    en: 'Open Work Orders, pick the order and choose Start. It then appears on the shop floor by itself.',
    ar: 'افتح أوامر التشغيل واختر الأمر ثم اضغط بدء. يظهر بعدها في صالة الإنتاج تلقائيًا.',
    fr: 'Ouvrez Ordres de fabrication, sélectionnez l’ordre et choisissez Démarrer. Il apparaît alors de lui-même à l’atelier.',
    es: 'Abre Órdenes de fabricación, selecciona la orden y elige Iniciar. Después aparece sola en planta.',
    de: 'Öffnen Sie Fertigungsaufträge, wählen Sie den Auftrag und dann Starten. Er erscheint danach von selbst in der Fertigung.',
    tr: 'İş emirleri’ni açın, emri seçip Başlat’a basın. Ardından üretim sahasında kendiliğinden görünür.',
    ru: 'Откройте «Производственные заказы», выберите заказ и нажмите «Запустить». Он сам появится в цехе.',
  },
}
