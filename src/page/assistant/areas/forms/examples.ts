/*
 * Collects sample requests for the forms area, as people might type them in each of seven
 * languages. intents.ts hands the table to defineIntents along with the intents, so a key here has
 * to be the id of an intent declared there.
 */
import { perLanguage } from '../../model/languages'

/**
 * Each inner array is one language, in the order English, Arabic, French, Spanish, German,
 * Turkish, Russian, so the third array under any id is the French one. The sentences are not
 * word-for-word translations; each language has two phrasings of its own, and one can be changed
 * without touching the others.
 */
export const FORMS_EXAMPLES = {
  'forms.summary.show': perLanguage(
    ['how many responses did we get this week', 'which form gets the most answers'],
    ['كم ردًا وصلنا هذا الأسبوع', 'أي نموذج يتلقى أكثر الردود'],
    ['combien de réponses reçues cette semaine', 'quel formulaire marche le mieux'],
    ['cuántas respuestas hemos recibido esta semana', 'qué formulario se rellena más'],
    ['wie viele antworten kamen diese woche', 'welches formular wird am meisten ausgefüllt'],
    ['bu hafta kaç yanıt aldık', 'en çok hangi form dolduruluyor'],
    ['сколько ответов пришло за неделю', 'какую форму заполняют чаще всего'],
  ),
  'forms.forms.list': perLanguage(
    ['which forms are live', 'list our published forms'],
    ['ما النماذج المتاحة للتعبئة الآن', 'اعرض نماذجنا المنشورة'],
    ['quels formulaires sont en ligne', 'liste nos formulaires publiés'],
    ['qué formularios están activos', 'lista nuestros formularios publicados'],
    ['welche formulare sind online', 'liste unsere veröffentlichten formulare auf'],
    ['hangi formlar yayında', 'yanıt alan formlarımızı listele'],
    ['какие формы сейчас принимают ответы', 'перечисли опубликованные формы'],
  ),
  'forms.responses.addToContacts': perLanguage(
    ['add the latest respondent to contacts', 'save the person who filled in the enquiry form'],
    ['أضف آخر من أجاب إلى جهات الاتصال', 'احفظ بيانات من عبّأ نموذج الاستفسار'],
    ['ajoute le dernier répondant aux contacts', 'enregistre la personne qui a rempli le formulaire de demande'],
    ['añade a contactos al último que respondió', 'guarda a quien rellenó el formulario de consulta'],
    ['übernimm den letzten teilnehmer in die kontakte', 'speichere die person aus dem anfrageformular'],
    ['son yanıtlayanı kişilere ekle', 'başvuru formunu dolduran kişiyi kaydet'],
    ['добавь последнего ответившего в контакты', 'сохрани человека, заполнившего форму заявки'],
  ),
}
