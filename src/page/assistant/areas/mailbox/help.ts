/*
 * Holds the fixed text that explains how to turn an opened e-mail into tasks, in seven languages.
 * The mailbox intents attach it to 'mailbox.email.tasks.explain' as explainContent, so the reply
 * comes from these strings and needs no handler. Each language has a paragraph under answer and a
 * list under steps, and both tell the same procedure.
 */
import type { ExplainContent } from '../../model/intent'

/**
 * Each language has four steps in the same order: open, press the card, change, add. A step that
 * is added, dropped or moved in one language has to change in the other six, and in the matching
 * paragraph under answer, or people get different instructions by language. The last sentence of
 * each paragraph promises that nothing is created before the person presses, so a change to how
 * tasks are added must keep that true or reword it seven times. The apostrophes inside the French
 * and Turkish texts are typographic ones, which is why they don't end the single-quoted strings.
 * French and German address the reader formally, Spanish informally.
 */
export const EMAIL_TASKS_HELP: ExplainContent = {
  answer: {
    en: 'In Mail, open a message and press the card under its header to find the things to do. Velto AI lists each with the date it found, and you can change any line and add one task or all. Nothing is created until you press.',
    ar: 'في البريد، افتح رسالة واضغط البطاقة أسفل ترويستها للعثور على الأعمال المطلوبة. يعرض Velto AI كل عمل مع التاريخ الذي وجده، ويمكنك تعديل أي سطر وإضافة مهمة واحدة أو المهام كلها. لا يُنشأ شيء قبل أن تضغط.',
    fr: 'Dans la messagerie, ouvrez un e-mail et appuyez sur la carte sous son en-tête pour trouver les choses à faire. Velto AI les liste avec la date trouvée, et vous pouvez modifier chaque ligne puis ajouter une tâche ou toutes. Rien n’est créé avant que vous n’appuyiez.',
    es: 'En Correo, abre un mensaje y pulsa la tarjeta bajo su cabecera para encontrar lo que hay que hacer. Velto AI muestra cada cosa con la fecha que encontró, y puedes cambiar cualquier línea y añadir una tarea o todas. No se crea nada hasta que pulses.',
    de: 'Öffnen Sie in Mail eine Nachricht und drücken Sie die Karte unter ihrem Kopf, um die To-dos zu finden. Velto AI listet jedes mit dem gefundenen Datum auf, und Sie können jede Zeile ändern und eine oder alle Aufgaben hinzufügen. Erst wenn Sie drücken, wird etwas angelegt.',
    tr: 'Posta’da bir iletiyi açın ve yapılacak işleri bulmak için başlığının altındaki karta basın. Velto AI her işi bulduğu tarihle listeler; istediğiniz satırı değiştirip tek bir görevi ya da hepsini ekleyebilirsiniz. Siz basmadan hiçbir şey oluşturulmaz.',
    ru: 'Откройте письмо в Почте и нажмите карточку под его заголовком, чтобы найти дела. Velto AI перечислит их с найденными датами, а вы сможете изменить любую строку и добавить одну задачу или все. Пока вы не нажмёте, ничего не создаётся.',
  },
  steps: {
    en: [
      'Open the e-mail.',
      'Press the card under its header.',
      'Change any line, date or person.',
      'Add one task or all of them.',
    ],
    ar: [
      'افتح الرسالة.',
      'اضغط البطاقة أسفل ترويستها.',
      'عدّل أي سطر أو تاريخ أو شخص.',
      'أضف مهمة واحدة أو المهام كلها.',
    ],
    fr: [
      'Ouvrez l’e-mail.',
      'Appuyez sur la carte sous son en-tête.',
      'Modifiez une ligne, une date ou une personne.',
      'Ajoutez une tâche ou toutes.',
    ],
    es: [
      'Abre el correo.',
      'Pulsa la tarjeta bajo la cabecera.',
      'Cambia cualquier línea, fecha o persona.',
      'Añade una tarea o todas.',
    ],
    de: [
      'Öffnen Sie die E-Mail.',
      'Drücken Sie die Karte unter dem Kopf.',
      'Ändern Sie Zeile, Datum oder Person.',
      'Fügen Sie eine oder alle Aufgaben hinzu.',
    ],
    tr: [
      'E-postayı açın.',
      'Başlığın altındaki karta basın.',
      'İstediğiniz satırı, tarihi ya da kişiyi değiştirin.',
      'Bir görevi ya da hepsini ekleyin.',
    ],
    ru: [
      'Откройте письмо.',
      'Нажмите карточку под заголовком.',
      'Измените любую строку, дату или исполнителя.',
      'Добавьте одну задачу или все.',
    ],
  },
}
