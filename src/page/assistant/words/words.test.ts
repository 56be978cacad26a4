/*
 * Pins the behaviour of the assistant's vocabulary: text normalization, the word patterns, the
 * lists and the screen icons. The tables pair inputs with exact results, including near misses
 * that must not match. Fixed counts guard the lists against entries lost by accident, so adding or
 * removing a word or an icon means changing the count here as well.
 */
import { APP_REGISTRY, ALL_APPS } from '@velto/core'
import { describe, expect, it } from 'vitest'
import { normalizeForMatch } from './normalize'
import { MONEY_OWED_WORDS, NOT_A_REMINDER, PROFIT_WORDS, SALES_WORDS } from './patterns'
import { ICONS_BY_APP } from './screen-icons'
import { STOP_WORDS } from './stop-words'
import { CURRENCY_ALTERNATION, NORMALIZED_SALES_ORDER_TERMS } from './trade-words'

describe('normalizeForMatch', () => {
  // The same text can give different results by language: "I" becomes "ı" in Turkish but "i" in
  // English. The language "constructor" must act like an unknown one, although plain objects
  // inherit a property of that name.
  it.each([
    [undefined, 'ar', ''],
    ['٣ ۴۹', 'de', '3 49'],
    ['أَرْسِلْ الفاتورة', 'ar', 'ارسل الفاتوره'],
    ['مسؤول إلـى آخر، INV؟', 'ar', 'مسءول الي اخر inv'],
    ['İKİ IŞIK', 'tr', 'iki ışık'],
    ['İKİ IŞIK', 'en', 'i̇ki̇ işik'],
    ['Счёт Ёлки', 'ru', 'счет елки'],
    ['Straße, Übersicht! ẞ', 'de', 'strasse ubersicht ß'],
    ['L’année dernière…', 'fr', 'l annee derniere'],
    ['Año', 'es', 'ano'],
    ['Año', undefined, 'año'],
    ['Año', 'constructor', 'año'],
    [' a\\b_[c]\t\n«d» ~', 'en', 'a\\b c d'],
  ])('%s in %s', (text, language, normalized) => {
    expect(normalizeForMatch(text, language)).toBe(normalized)
  })
})

describe('the word patterns', () => {
  // The near misses show where a word may end: "salesman" must not count as sales, while the
  // German "jahresumsatzzahlen" must, with its word in the middle of a compound.
  it.each([
    {
      name: 'sales',
      pattern: SALES_WORDS,
      yes: [
        'how much did we sell',
        'turnover2026',
        'وبالمبيعات',
        'كم بعنا',
        'chiffre d’affaires',
        'vendió',
        'jahresumsatzzahlen',
        'satışlarımız',
        'выручка',
      ],
      no: ['Sales', 'wholesale', 'salesman', 'ventana', 'vendredi', 'перепродажа', 'الربيع'],
    },
    {
      name: 'money owed',
      pattern: MONEY_OWED_WORDS,
      yes: ['overdue', 'sommes dues', 'dû', 'bezahlt', 'بالفواتير', 'بما عليهم', 'parasını', 'об оплате', 'счёта'],
      no: ['duet', 'lower', 'para', 'dûment', 'فواتيرهم'],
    },
    {
      name: 'profit',
      pattern: PROFIT_WORDS,
      yes: ['confirmed', 'kar ne', 'kârımız', 'الأرباح', 'reingewinn', 'bénéfices', 'прибыль'],
      no: ['karar', 'learn', 'onaylılar', 'أرباحنا'],
    },
    {
      name: 'not a reminder',
      pattern: NOT_A_REMINDER,
      yes: ['', 'reminders this week', 'did we remind them', 'hatırlat dedi', 'напоминания'],
      no: [
        'please, remind them to pay',
        '  send a payment reminder',
        'ذكّرهم بالدفع',
        "s'il vous plaît relancez-le",
        'recuérdale',
        'bitte erinnere ihn',
        'напомните',
        'borcunu\nhatırlatır mısın?',
        'hatirlatma gönder',
      ],
    },
  ])('$name', ({ pattern, yes, no }) => {
    // Without the "i" flag, case matters, so "Sales" is expected to fail. A "g" flag would make
    // test() remember its last position and skew the next sentence.
    expect(pattern.flags).toBe('u')
    // One comparison covers both lists: a missed "yes" is absent from the result and a wrongly
    // matched "no" appears in it, so a failure names the sentence.
    expect([...yes, ...no].filter(sentence => pattern.test(sentence))).toEqual(yes)
  })
})

describe('the vocabulary', () => {
  it('keeps its lists whole', () => {
    // The sizes follow the key order en, fr, es, de, tr and count distinct words, so repeating a
    // word does not change them.
    expect(Object.values(STOP_WORDS).map(words => new Set(words).size)).toEqual([43, 45, 38, 42, 30])
    expect(NORMALIZED_SALES_ORDER_TERMS).toHaveLength(29)
    expect(NORMALIZED_SALES_ORDER_TERMS).toContainEqual({ locale: 'ar', term: 'امر بيع' })
  })

  it('reads the longest currency word', () => {
    // An alternation takes the first branch that fits, so "руб" placed before "рублей" would cut
    // the match short.
    expect('20 dollars, 5 euros, 9 рублей'.match(new RegExp(CURRENCY_ALTERNATION, 'g'))).toEqual([
      'dollars',
      'euros',
      'рублей',
    ])
  })

  it('has icons for screens that exist', () => {
    // Keeps the app beside each key, so that a screen is checked against its own app's navigation
    // and not another's.
    const screens = ALL_APPS.flatMap(app => [...(ICONS_BY_APP.get(app)?.keys() ?? [])].map(key => ({ app, key })))
    const unknown = screens.filter(({ app, key }) => !APP_REGISTRY[app].nav.some(({ navKey }) => navKey === key))
    // The total catches an app whose icons have vanished, which would leave the list of unknown
    // keys unchanged.
    expect(screens).toHaveLength(297)
    expect(unknown.map(({ key }) => key)).toEqual([
      'social-posts',
      'social-calendar',
      'social-inbox',
      'social-connections',
    ])
    expect(ICONS_BY_APP.get('hotel')?.get('dashboard')).toBe('🏠')
  })
})
