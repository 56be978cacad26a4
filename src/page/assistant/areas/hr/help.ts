import type { ExplainContent } from '../../model/intent'

export const LEAVE_HELP: ExplainContent = {
  answer: {
    en: "Open Leave, pick the pending request and choose Approve. The employee's balance updates by itself.",
    ar: 'افتح الإجازات واختر الطلب المعلق ثم اضغط موافقة. يتحدّث رصيد الموظف تلقائيًا.',
    fr: 'Ouvrez Congés, sélectionnez la demande en attente et choisissez Approuver. Le solde du salarié se met à jour seul.',
    es: 'Abre Permisos, selecciona la solicitud pendiente y elige Aprobar. El saldo del empleado se actualiza solo.',
    de: 'Öffnen Sie Urlaub, wählen Sie den offenen Antrag und dann Genehmigen. Der Resturlaub passt sich von selbst an.',
    tr: 'İzinler’i açın, bekleyen talebi seçip Onayla’ya basın. Çalışanın bakiyesi kendiliğinden güncellenir.',
    ru: 'Откройте «Отпуска», выберите заявку и нажмите «Одобрить». Остаток дней сотрудника обновится сам.',
  },
  steps: {
    en: ['Open Leave.', 'Pick the pending request.', 'Check the dates and the balance.', 'Choose Approve.'],
    ar: ['افتح الإجازات.', 'اختر الطلب المعلق.', 'راجع التواريخ والرصيد.', 'اضغط موافقة.'],
  },
}
