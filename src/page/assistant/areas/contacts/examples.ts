/*
 * Holds sample requests for the two address book intents, keyed by the intent ids that
 * defineIntents receives. The languages are not literal translations of each other: each uses its
 * own names and cities.
 */
import { perLanguage } from '../../model/languages'

/**
 * For creating, one phrase is bare and the other gives a name and a city. For searching, one asks
 * for a phone number and the other looks up a person. Turkish and Russian phrases keep the case
 * endings on names, as people would type them.
 */
export const CONTACTS_EXAMPLES = {
  'contacts.contacts.create': perLanguage(
    ['add a contact to the address book', 'save Tom Baker from Leeds as a contact'],
    ['أضف جهة اتصال إلى دفتر العناوين', 'احفظ يوسف الخطيب من عمّان في جهات الاتصال'],
    ['ajoute un contact au carnet d’adresses', 'enregistre Luc Fabre, de Nantes, dans mes contacts'],
    ['añade un contacto a la agenda', 'guarda a Pablo Serra, de Valencia, en contactos'],
    ['neuen kontakt ins adressbuch', 'speichere Uwe Brandt aus Kassel als kontakt'],
    ['rehbere kişi ekle', 'İzmir’den Can Öztürk’ü kişilere kaydet'],
    ['добавь контакт в адресную книгу', 'сохрани Павла Громова из Казани в контактах'],
  ),
  'contacts.directory.search': perLanguage(
    ["what is Tom Baker's phone number", 'find Nina Shah in the address book'],
    ['ما رقم هاتف يوسف الخطيب', 'ابحث عن هدى سالم في دفتر العناوين'],
    ['quel est le numéro de Luc Fabre', 'cherche Inès Carré dans le carnet d’adresses'],
    ['cuál es el teléfono de Pablo Serra', 'busca a Nuria Campos en la agenda'],
    ['wie ist die nummer von Uwe Brandt', 'such Karin Roth im adressbuch'],
    ['Can Öztürk’ün telefonu ne', 'rehberde Elif Şahin’i bul'],
    ['какой телефон у Павла Громова', 'найди Ольгу Лебедеву в адресной книге'],
  ),
}
