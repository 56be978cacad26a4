/*
 * Gives sample sentences for the task intents, so that the same request is represented in seven
 * languages. The map is keyed by intent id, and `perLanguage` assigns each list of phrases to a
 * language by its position. The sentences cover what is on today, what is late, what falls due,
 * and adding or finishing a task.
 */
import { perLanguage } from '../../model/languages'

/**
 * The lists follow the order English, Arabic, French, Spanish, German, Turkish, Russian, and a
 * swapped pair would not be caught by the types. Each holds two phrases. Overdue and due lie close
 * together: the overdue phrases ask what is already late, while the due ones name a coming time,
 * such as tomorrow or next week. Phrases for adding and finishing include a task's own words, such
 * as calling the bank, because the title comes from the sentence.
 */
export const TASKS_EXAMPLES = {
  'tasks.today.summary': perLanguage(
    ['what tasks do I have today', 'how long is my to-do list'],
    ['ما مهامي اليوم', 'كم مهمة في قائمتي'],
    ['quelles sont mes tâches du jour', 'combien de choses ai-je à faire'],
    ['qué tareas tengo hoy', 'cuántas cosas tengo pendientes'],
    ['welche aufgaben habe ich heute', 'wie lang ist meine to-do-liste'],
    ['bugün hangi görevlerim var', 'yapılacaklar listemde kaç iş var'],
    ['какие у меня задачи на сегодня', 'сколько дел в моём списке'],
  ),
  'tasks.overdue.list': perLanguage(
    ['which of my tasks are overdue', 'what am I behind on'],
    ['أي مهامي متأخرة', 'فيم تأخرت'],
    ['lesquelles de mes tâches sont en retard', 'sur quoi ai-je pris du retard'],
    ['qué tareas tengo vencidas', 'con qué voy atrasado'],
    ['welche meiner aufgaben sind überfällig', 'womit bin ich im rückstand'],
    ['hangi görevlerim gecikti', 'neyi yetiştiremedim'],
    ['какие мои задачи просрочены', 'что я не успел сделать'],
  ),
  'tasks.tasks.create': perLanguage(
    ['add a task to call the bank tomorrow', 'put renew the insurance on my to-do list'],
    ['أضف مهمة الاتصال بالبنك غدًا', 'ضع تجديد التأمين في قائمة مهامي'],
    ['ajoute une tâche appeler la banque demain', 'note renouveler l’assurance dans mes tâches'],
    ['añade la tarea llamar al banco mañana', 'apúntame renovar el seguro'],
    ['neue aufgabe morgen die bank anrufen', 'setz versicherung verlängern auf meine liste'],
    ['yarın bankayı ara diye görev ekle', 'sigortayı yenilemeyi listeme yaz'],
    ['добавь задачу позвонить завтра в банк', 'запиши мне в дела продлить страховку'],
  ),
  'tasks.tasks.complete': perLanguage(
    ['mark call the bank as done', 'I finished the insurance task'],
    ['علّم مهمة الاتصال بالبنك كمنجزة', 'أنهيت مهمة التأمين'],
    ['marque appeler la banque comme fait', 'j’ai terminé la tâche de l’assurance'],
    ['marca como hecha llamar al banco', 'ya he terminado la tarea del seguro'],
    ['hake bank anrufen ab', 'die aufgabe mit der versicherung ist erledigt'],
    ['bankayı ara görevini tamamlandı yap', 'sigorta görevini bitirdim'],
    ['отметь звонок в банк как выполненный', 'я закончил задачу со страховкой'],
  ),
  'tasks.due.list': perLanguage(
    ['which tasks are due tomorrow', 'my tasks for next week'],
    ['ما المهام المستحقة غدًا', 'مهامي للأسبوع القادم'],
    ['quelles tâches sont pour demain', 'mes tâches de la semaine prochaine'],
    ['qué tareas vencen mañana', 'mis tareas de la semana que viene'],
    ['welche aufgaben sind morgen fällig', 'meine aufgaben für nächste woche'],
    ['yarın hangi görevlerin süresi doluyor', 'gelecek haftaki görevlerim'],
    ['какие задачи нужно сдать завтра', 'мои задачи на следующую неделю'],
  ),
}
