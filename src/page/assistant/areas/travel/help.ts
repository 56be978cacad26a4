import type { ExplainContent } from '../../model/intent'

export const DOCKETS_LOCK_HELP: ExplainContent = {
  answer: {
    en: "A confirmed docket is locked against accidental change. To change it, choose Amend booking and give a reason; every change is recorded with your name and the reason under the docket's amendments. Payments, documents and notes never need this.",
    ar: 'الملف المؤكد مقفل لحمايته من التغيير غير المقصود. لتغييره اختر تعديل الحجز واذكر السبب، ويُسجَّل كل تغيير باسمك مع سببه ضمن تعديلات الملف. أما الدفعات والمستندات والملاحظات فلا تحتاج إلى ذلك أبدًا.',
    fr: 'Un dossier confirmé est verrouillé contre les modifications involontaires. Pour le changer, choisissez Modifier la réservation et donnez un motif ; chaque changement est inscrit avec votre nom et ce motif dans les avenants du dossier. Paiements, documents et notes n’en ont jamais besoin.',
    es: 'Un expediente confirmado está bloqueado para evitar cambios accidentales. Para cambiarlo, elige Modificar reserva e indica un motivo; cada cambio queda registrado con tu nombre y el motivo en las modificaciones del expediente. Los pagos, documentos y notas nunca lo necesitan.',
    de: 'Ein bestätigter Vorgang ist gegen versehentliche Änderungen gesperrt. Wählen Sie Buchung ändern und nennen Sie einen Grund; jede Änderung wird mit Ihrem Namen und dem Grund unter den Änderungen des Vorgangs festgehalten. Für Zahlungen, Dokumente und Notizen ist das nie nötig.',
    tr: 'Onaylı dosya, yanlışlıkla değiştirilmesin diye kilitlidir. Değiştirmek için Rezervasyonu değiştir’i seçip bir gerekçe yazın; her değişiklik adınız ve gerekçesiyle dosyanın değişiklikler bölümüne kaydedilir. Ödemeler, belgeler ve notlar için buna hiç gerek yoktur.',
    ru: 'Подтверждённое досье защищено от случайных изменений. Чтобы изменить его, выберите «Изменить бронирование» и укажите причину; каждая правка сохраняется с вашим именем и причиной в изменениях досье. Для платежей, документов и заметок это не требуется.',
  },
}
