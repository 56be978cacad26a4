// A customer's name is what is left of a sentence once the request's own words are gone.

import { collapseSpaces, phrases, spacedSentence, withoutPhrases } from '../../../../words/phrases'

/** Removed in this order. */
const CUSTOMER_STRIP_PHRASES = phrases(
  'tell me everything about, tell me all about, everything about, all about, tell me about',
  'what do we have on, who is, customer, client',
  'أخبرني كل شيء عن, اخبرني كل شي عن, كل شيء عن, كل شي عن, كل ما يخص, أخبرني عن, اخبرني عن, معلومات عن, من هو',
  'من هي, الزبون, العميل',
  'dis-moi tout sur, dis moi tout sur, tout sur, parle-moi de, qui est, le client',
  'cuéntame todo sobre, cuentame todo sobre, dime todo sobre, todo sobre, háblame de, quién es, el cliente',
  'erzähl mir alles über, erzähle mir alles über, alles über, alles zu, wer ist, der kunde, den kunden',
  'hakkında her şeyi anlat, hakkında her şey, hakkında bilgi ver, hakkında, kimdir, müşteri',
  'расскажи всё о, расскажи все о, расскажи всё про, всё о, все о, всё про, все про, кто такой, кто такая',
  'клиент',
)

/**
 * Longer wordings stand before the shorter ones they contain: if "everything about" went first,
 * "tell me everything about acme" would keep its "tell me". A sentence made only of request words
 * leaves no name, and aboutCustomer then returns null.
 */
export const customerNameIn = (sentence = ''): string =>
  collapseSpaces(withoutPhrases(spacedSentence(sentence), CUSTOMER_STRIP_PHRASES))

/**
 * Phrases and sentence pass through the same fold, so "qu’il" typed with either apostrophe meets
 * its phrase. İ is swapped first because lower-casing it in JavaScript gives an i plus a combining
 * dot. The blank on each side gives the first and last word a space to match against.
 */
const reminderFold = (text: string) =>
  ` ${collapseSpaces(spacedSentence(text.replaceAll('İ', 'i')).replace(/[’‘`]/g, "'"))} `

/** Removed longest first. */
const REMINDER_STRIP_PHRASES = phrases(
  'send a payment reminder to, send payment reminder to, send a reminder to, send reminder to',
  'send a reminder, send reminder, about the money they owe, about the money he owes',
  'about the money she owes, about the money it owes, about what they owe, about their balance',
  'the money they owe, what they owe us, what they owe, to pay us, to pay, remind',
  'أرسل تذكيرا بالدفع إلى, أرسل تذكيراً إلى, أرسل تذكيرا إلى, ارسل تذكير الى, ارسل تذكير ل, أرسل تذكير إلى',
  'بالمبلغ المستحق عليهم, بالمبلغ المستحق عليه, بالمبالغ المستحقة, بما عليهم, بما عليه لنا, بما عليه, ذكّر',
  'ذكر',
  'envoie un rappel de paiement à, envoie un rappel à, envoyer un rappel à, envoie une relance à',
  'au sujet de ce qu’ils nous doivent, au sujet de ce qu’il nous doit, pour ce qu’ils doivent',
  'de ce qu’ils doivent, ce qu’ils nous doivent, ce qu’il nous doit, ce qu’elle nous doit, ce qu’ils doivent',
  'ce qu’il doit, ce qu’elle doit, relance, rappelle à, rappelle au, rappelle aux, rappelle',
  'envoie un rappel au, envoie un rappel aux, envoie un rappel de paiement au',
  'envía un recordatorio de pago a, envía un recordatorio de pago al, envía un recordatorio a',
  'envía un recordatorio al, enviar un recordatorio a, enviar un recordatorio al',
  'sobre el dinero que nos deben, sobre el dinero que nos debe, sobre lo que deben, sobre lo que debe',
  'el dinero que nos deben, el dinero que nos debe, lo que nos deben, lo que nos debe, de lo que deben',
  'lo que deben, lo que debe, recuérdale a, recuérdales a, recuerda a, recuerda al, recuérdale al',
  'schick eine zahlungserinnerung an, sende eine zahlungserinnerung an, schick eine erinnerung an',
  'sende eine erinnerung an, an das geld das sie uns schulden, an das was sie schulden',
  'an ihre offenen beträge, an seine offenen beträge, an die offenen beträge, an den offenen betrag',
  'wegen seiner schulden, wegen ihrer schulden, erinnere',
  'ödeme hatırlatması gönder, hatırlatma gönder, müşterisine borcunu hatırlat, borçları için, borcu için',
  'borcunu hatırlat, borçlarını hatırlat',
  'отправь напоминание об оплате, отправь напоминание, о деньгах которые они должны, о долге перед нами',
  'о долге, об оплате, перед нами, напомни',
)
  .map(phrase => reminderFold(phrase).trim())
  .toSorted((one, other) => other.length - one.length)

/**
 * Takes off one article at most, and only with white space after it: "the acme" becomes "acme",
 * while "lasalle" stays whole. There is no i flag, so it expects lower-case text.
 */
const LEADING_ARTICLE = /^(?:the|den|dem|der|die|das|la|le|les|l'|au|aux|el|al|los|las|a)\s+/

// "Remind" puts the name in the dative: pharma'ya, клиенту.
const TURKISH_ENDING = /'y?[ae](?=\s)/g
/**
 * Three Cyrillic letters must come before the ending, so "банку" becomes "банк" but a three-letter
 * word such as "аню" is left alone. The u flag is needed for \p{Script=Cyrillic}.
 */
const RUSSIAN_ENDING = /(?<=\p{Script=Cyrillic}{3})[уюе](?=\s|$)/gu

/**
 * Phrases go first, endings and article after. The longest-first order matters here: from "send a
 * reminder to acme", removing "send a reminder" before the longer phrase would leave "to acme".
 */
export function reminderCustomerName(sentence = ''): string {
  // The Turkish ending is matched only before white space, which the padding of reminderFold
  // supplies for a name at the very end. That is why it is cut before the spaces are collapsed.
  const rest = withoutPhrases(reminderFold(sentence), REMINDER_STRIP_PHRASES).replace(TURKISH_ENDING, '')
  // The article pattern is anchored to the start, so it has to run on collapsed text. The Russian
  // pattern also accepts the end of the string and needs no padding.
  return collapseSpaces(rest).replace(LEADING_ARTICLE, '').replace(RUSSIAN_ENDING, '')
}
