/*
 * Describes slots from both sides: what an intent asks for, with the question that fetches it, and
 * what a sentence supplied. The two meet in `type`, by which the functions of `slot-readers.ts`
 * find a filled slot; a filled slot does not carry the definition's `name`. The constants below
 * are the shared definitions, each with its question in seven languages.
 */
import type { PerLanguage } from './languages'

/**
 * The types that a definition can ask for. `percent` and `person` are added in `SlotValue` alone,
 * so a sentence can fill them but no definition can request them.
 */
type SlotType = 'date_range' | 'text' | 'status' | 'record' | 'quantity' | 'money' | 'screen'

/** A kind of value that an intent may ask for. Intents share these records. */
export interface SlotDefinition {
  /**
   * Tells apart definitions of one type, such as `query`, `name` and `title`, which are all
   * `text`.
   */
  readonly name: string
  readonly type: SlotType
  /** The question put to the person when the sentence left the slot empty. */
  readonly prompt: PerLanguage<string>
}

/** A slot that a sentence filled. */
export interface SlotValue {
  readonly type: SlotType | 'percent' | 'person'
  /** The words that filled it. */
  readonly text: string
  /** Its form depends on `type`; a slot whose value lacks that form counts as absent. */
  readonly value: unknown
  /**
   * The slot readers do not weigh this: the first slot of a type wins, however low its confidence.
   */
  readonly confidence: number
}

/**
 * `periodSlot` expects the value as `{ from, to }`, both texts. With one end missing it returns
 * undefined, as if no period had been given.
 */
export const PERIOD_SLOT: SlotDefinition = {
  name: 'period',
  type: 'date_range',
  prompt: {
    en: 'Which period? (e.g. "this week", "last month")',
    ar: 'أي فترة؟ (مثال: "هذا الأسبوع"، "الشهر الماضي")',
    fr: 'Quelle période ? (ex. « cette semaine », « le mois dernier »)',
    es: '¿Qué periodo? (p. ej. "esta semana", "el mes pasado")',
    de: 'Welcher Zeitraum? (z. B. „diese Woche“, „letzter Monat“)',
    tr: 'Hangi dönem? (örn. "bu hafta", "geçen ay")',
    ru: 'За какой период? (например, «на этой неделе», «в прошлом месяце»)',
  },
}

/**
 * `textSlot` reads the trimmed words, not the value. Words that are blank come out as an empty
 * text, and `listArgs` then sends no search.
 */
export const QUERY_SLOT: SlotDefinition = {
  name: 'query',
  type: 'text',
  prompt: {
    en: 'What should I search for?',
    ar: 'عمّ تريد أن أبحث؟',
    fr: 'Que dois-je rechercher ?',
    es: '¿Qué debo buscar?',
    de: 'Wonach soll ich suchen?',
    tr: 'Neyi aramamı istersiniz?',
    ru: 'Что мне искать?',
  },
}

export const STATUS_SLOT: SlotDefinition = {
  name: 'status',
  type: 'status',
  prompt: {
    en: 'Which status?',
    ar: 'أي حالة؟',
    fr: 'Quel statut ?',
    es: '¿Qué estado?',
    de: 'Welcher Status?',
    tr: 'Hangi durum?',
    ru: 'Какой статус?',
  },
}

/**
 * `recordCode` takes `code` from the value, or else the words themselves, so a bare reference
 * typed as an answer can still serve.
 */
export const RECORD_SLOT: SlotDefinition = {
  name: 'record',
  type: 'record',
  prompt: {
    en: 'Which record — do you have a reference number?',
    ar: 'أي سجل — هل لديك رقم مرجعي؟',
    fr: 'Quel enregistrement — avez-vous un numéro de référence ?',
    es: '¿Qué registro? ¿Tienes un número de referencia?',
    de: 'Welcher Datensatz — haben Sie eine Referenznummer?',
    tr: 'Hangi kayıt — bir referans numaranız var mı?',
    ru: 'Какая запись — у вас есть номер?',
  },
}

/**
 * `numberSlot` accepts only a finite number as the value: 2 is read as 2, while the text '2' gives
 * null.
 */
export const QUANTITY_SLOT: SlotDefinition = {
  name: 'quantity',
  type: 'quantity',
  prompt: {
    en: 'How many?',
    ar: 'كم العدد؟',
    fr: 'Combien ?',
    es: '¿Cuántos?',
    de: 'Wie viele?',
    tr: 'Kaç adet?',
    ru: 'Сколько?',
  },
}

/**
 * Its type is `money`, which `numberSlot` does not take: that reader is limited to `quantity` and
 * `percent`.
 */
export const AMOUNT_SLOT: SlotDefinition = {
  name: 'amount',
  type: 'money',
  prompt: {
    en: 'What amount?',
    ar: 'ما المبلغ؟',
    fr: 'Quel montant ?',
    es: '¿Qué importe?',
    de: 'Welcher Betrag?',
    tr: 'Hangi tutar?',
    ru: 'Какая сумма?',
  },
}

/**
 * Shares the type `text` with `QUERY_SLOT` and `TITLE_SLOT`. An intent that asked for two of them
 * would get the same words for both from `textSlot`.
 */
export const NAME_SLOT: SlotDefinition = {
  name: 'name',
  type: 'text',
  prompt: {
    en: 'What is the name?',
    ar: 'ما الاسم؟',
    fr: 'Quel est le nom ?',
    es: '¿Cuál es el nombre?',
    de: 'Wie lautet der Name?',
    tr: 'Adı nedir?',
    ru: 'Как называется (имя)?',
  },
}

export const TITLE_SLOT: SlotDefinition = {
  name: 'title',
  type: 'text',
  prompt: {
    en: 'What should the task say?',
    ar: 'ماذا يجب أن تقول المهمة؟',
    fr: 'Que doit dire la tâche ?',
    es: '¿Qué debe decir la tarea?',
    de: 'Was soll in der Aufgabe stehen?',
    tr: 'Görevde ne yazsın?',
    ru: 'Что написать в задаче?',
  },
}

export const SCREEN_SLOT: SlotDefinition = {
  name: 'screen',
  type: 'screen',
  prompt: {
    en: 'Which screen would you like to open?',
    ar: 'أي شاشة تريد فتحها؟',
    fr: 'Quel écran voulez-vous ouvrir ?',
    es: '¿Qué pantalla quieres abrir?',
    de: 'Welchen Bildschirm möchten Sie öffnen?',
    tr: 'Hangi ekranı açmak istersiniz?',
    ru: 'Какой экран вы хотите открыть?',
  },
}
