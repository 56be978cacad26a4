// `\b` knows only ASCII letters, so a word's edges are lookarounds. No pattern folds case, and none has the flag `g`,
// with which `test` would remember where it stopped.

/** Any letters, or none. */
const L = String.raw`\p{L}*`

/**
 * The group keeps each `|` inside its own list when the pieces are joined into a larger pattern.
 */
const anyOf = (...forms: string[]) => `(?:${forms.join('|')})`
const startsWith = (...stems: string[]) => anyOf(...stems) + L
/**
 * For words whose stem may stand in the middle: "zahl" also finds "bezahlt".
 */
const contains = (...stems: string[]) => L + anyOf(...stems) + L
/**
 * Only letters block an edge, so "unsold" does not match "sold", while a digit or a hyphen may
 * touch the word. Capitals do not match these lower-case forms, so the text must come in lower
 * case.
 */
const wholeWord = (...forms: string[]) => new RegExp(String.raw`(?<!\p{L})${anyOf(...forms)}(?!\p{L})`, 'u')

/**
 * The Arabic stems allow a joined conjunction, preposition and article: "والمبيعات" is read as و,
 * ال and the stem مبيع with its ending. The dot in "d.affaires" takes a straight or a curly
 * apostrophe.
 */
export const SALES_WORDS = wholeWord(
  anyOf('sales?', 'sold', 'revenues?', 'turnover', startsWith('sell')),
  anyOf(
    `[وف]?[بل]?(?:ال)?${startsWith('مبيع', 'بيع', '[إا]يراد')}`,
    startsWith('[نيتأا]بيع'),
    'بع(?:نا|ت|تم)',
    'باع(?:وا)?',
  ),
  anyOf('ventes?', 'vend(?:u|ue|us|ues|ons|ez|ent|re|ions|ait|aient)?', 'chiffre d.affaires'),
  anyOf('ventas?', 'vend(?:emos|imos|er|ido|ida|idos|idas|ió|í|o|e|en|ía|íamos|amos)', 'facturación'),
  contains('verkauf', 'verkäuf', 'umsatz', 'umsätz', 'erlös'),
  startsWith('sat[ıi]ş', 'satt', 'sat[ıi]yor', 'sat[ıi]l', 'ciro', 'has[ıi]lat'),
  startsWith('прода', 'выручк', 'оборот'),
)

/**
 * All languages are tried at once, so a form must not be a common word in another. Turkish "para"
 * therefore counts only with a suffix, as in "parası": the bare word is also Spanish for "for".
 */
export const MONEY_OWED_WORDS = wholeWord(
  anyOf(
    'owe[sd]?',
    'owing',
    'pa(?:y|ys|id|ying)',
    'payments?',
    'balances?',
    'money',
    'invoices?',
    'overdue',
    'due',
    'debts?',
    'unpaid',
  ),
  `[وفب]?(?:ال)?${anyOf(startsWith('مستحق', 'مبلغ', 'دفع', 'فلوس', 'ديون', 'فاتور', 'رصيد', 'متأخر'), 'مبالغ', 'فواتير')}`,
  startsWith('بما علي'),
  anyOf('doi(?:s|t|vent|vons|vez)', 'dû', 'dus', 'dues', 'paiements?', 'argent', 'soldes?', 'factures?', 'retard'),
  startsWith('pay', 'impayé'),
  anyOf('deb(?:e|en|emos|es|ía|ían|ido)', 'deudas?', 'dinero', 'saldos?', 'facturas?', startsWith('pag', 'vencid')),
  anyOf(contains('zahl', 'schuld', 'betr[aä]g', 'geld', 'rechnung', 'fällig'), startsWith('offene')),
  startsWith('bor[çc]', 'öde', 'bakiye', 'fatura', 'vade', 'para(?:s[ıi]|y[ıi]|n[ıi]n|lar[ıi])'),
  anyOf(startsWith('долг', 'долж', 'задолж', 'деньг', 'баланс', 'сч[её]т', 'просроч'), contains('плат'), 'денег'),
)

/**
 * "kar" stands as a whole word, since as a stem it would also take "kart" or "karar". The Arabic
 * plural "أرباح" needs its own form, because its alef breaks up the stem ربح.
 */
export const PROFIT_WORDS = wholeWord(
  startsWith('profit', 'margin', 'confirm', 'earn'),
  anyOf(contains('ربح', 'هامش', 'مؤكد'), `${L}رباح`),
  startsWith('bénéfice', 'marge'),
  startsWith('beneficio', 'margen'),
  anyOf(contains('gewinn'), startsWith('bestätigt')),
  anyOf(startsWith('kâr', 'marj'), 'kar', 'onaylı'),
  startsWith('прибыл', 'марж', 'подтвержд'),
)

const PLEASE = anyOf(
  'please',
  'kindly',
  'من فضلك',
  'لو سمحت',
  "s'il (?:te|vous) pla[iî]t",
  'svp',
  'stp',
  'por favor',
  'bitte',
  'lütfen',
  'пожалуйста',
)

const REMIND = anyOf(
  anyOf('remind', 'send (?:an? )?(?:payment )?reminder'),
  anyOf('[وف]?ذك\u0651?ر(?:ني|يني|ه|ها|هم|نا)?', startsWith('[أا]رسل تذكير')),
  anyOf('rappel(?:le|ez)(?:-(?:moi|lui|leur))?', 'envoie(?:z)? (?:un )?rappel', 'relance(?:z)?'),
  anyOf('recu[ée]rda(?:le|les|me)?', 'recordar(?:le|les|me)', 'env[ií]a (?:un )?recordatorio'),
  anyOf('erinnere?', 'erinnern sie', '(?:schick|sende) (?:eine )?(?:zahlungs)?erinnerung'),
  anyOf('напомни(?:те)?', 'отправь напоминание'),
)

const BEGINS_WITH_REMIND = String.raw`\s*(?:${PLEASE}[\s,]+)?${REMIND}(?![\p{L}\p{N}])`

/** Turkish puts the verb last. */
const ENDS_WITH_REMIND = String.raw`[^]*(?<![\p{L}\p{N}])hat[ıi]rlat(?:ma gönder|ır m[ıi]s[ıi]n)?[\s.!?]*$`

/** Matches every sentence but a request to send a reminder. */
export const NOT_A_REMINDER = new RegExp(`^(?!${BEGINS_WITH_REMIND})(?!${ENDS_WITH_REMIND})`, 'u')
