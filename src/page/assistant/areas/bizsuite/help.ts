import type { ExplainContent } from '../../model/intent'

export const DEALS_HELP: ExplainContent = {
  answer: {
    en: "Open Pipeline and drag the deal's card to its next stage. The stage totals update by themselves.",
    ar: 'افتح مسار المبيعات واسحب بطاقة الصفقة إلى مرحلتها التالية. تتحدّث مجاميع المراحل تلقائيًا.',
    fr: 'Ouvrez Pipeline et faites glisser l’affaire vers l’étape suivante. Les totaux par étape se mettent à jour seuls.',
    es: 'Abre Embudo y arrastra el negocio a la siguiente etapa. Los totales de cada etapa se actualizan solos.',
    de: 'Öffnen Sie die Pipeline und ziehen Sie den Deal in die nächste Phase. Die Summen der Phasen passen sich von selbst an.',
    tr: 'Satış hattını açın ve fırsat kartını sonraki aşamaya sürükleyin. Aşama toplamları kendiliğinden güncellenir.',
    ru: 'Откройте «Воронку» и перетащите карточку сделки на следующий этап. Итоги по этапам обновятся сами.',
  },
}
