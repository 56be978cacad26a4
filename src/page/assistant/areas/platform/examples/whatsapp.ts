import { perLanguage } from '../../../model/languages'

export const PLATFORM_WHATSAPP_EXAMPLES = {
  'platform.whatsapp.unread': perLanguage(
    ['any unread whatsapp messages', 'how many whatsapp chats are unread'],
    ['هل من رسائل واتساب غير مقروءة', 'كم محادثة واتساب لم تُقرأ'],
    ['des messages whatsapp non lus', 'combien de discussions whatsapp à lire'],
    ['hay mensajes de whatsapp sin leer', 'cuántos chats de whatsapp no hemos leído'],
    ['gibt es ungelesene whatsapp-nachrichten', 'wie viele whatsapp-chats sind ungelesen'],
    ['okunmamış whatsapp mesajı var mı', 'kaç whatsapp sohbeti okunmadı'],
    ['есть непрочитанные сообщения в whatsapp', 'сколько чатов в ватсапе не прочитано'],
  ),
  'platform.whatsapp.waiting': perLanguage(
    ['who is waiting for an answer on whatsapp', 'which whatsapp chats have we not replied to'],
    ['من ينتظر ردًا على واتساب', 'ما محادثات واتساب التي لم نرد عليها'],
    ['qui attend une réponse sur whatsapp', 'à quelles discussions whatsapp n’a-t-on pas répondu'],
    ['quién espera respuesta en whatsapp', 'qué chats de whatsapp no hemos contestado'],
    ['wer wartet bei whatsapp auf antwort', 'welche whatsapp-chats sind unbeantwortet'],
    ['whatsapp’ta kim yanıt bekliyor', 'hangi whatsapp sohbetlerine dönmedik'],
    ['кто ждёт ответа в whatsapp', 'в каких чатах ватсапа мы не ответили'],
  ),
  'platform.whatsapp.chat': perLanguage(
    ['show me the whatsapp chat with Brightside Cafe', 'what did Lena Ortiz write on whatsapp'],
    ['اعرض محادثة واتساب مع مقهى الواحة', 'ماذا كتب سامر حداد على واتساب'],
    ['montre-moi la discussion whatsapp avec Café Lumière', 'qu’a écrit Claire Petit sur whatsapp'],
    ['muéstrame el chat de whatsapp con Café Alameda', 'qué escribió Marta Gil por whatsapp'],
    ['zeig mir die whatsapp-unterhaltung mit Café Morgenrot', 'was hat Jonas Weber auf whatsapp geschrieben'],
    ['Liman Kafe ile whatsapp sohbetini göster', 'Ayşe Demir whatsapp’ta ne yazdı'],
    ['покажи чат в whatsapp с кафе Причал', 'что написала Анна Орлова в whatsapp'],
  ),
}
