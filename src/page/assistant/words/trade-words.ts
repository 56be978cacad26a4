/*
 * Supplies the trade vocabulary for sales orders and currencies. The sales order terms are written
 * per language and then flattened into one normalized list that keeps each term's locale. The
 * currency words map to codes, and their keys also form a regular expression alternation, so a
 * matched word can be looked up in the same table.
 */
import { LOCALES } from '@velto/i18n'
import { perLanguage } from '../model/languages'
import { normalizeForMatch } from './normalize'

export const SALES_ORDER_TERMS = perLanguage(
  ['sales order', 'sale order', 'customer order', 'selling order'],
  ['أمر بيع', 'أمر البيع', 'أمر مبيعات', 'طلب بيع', 'طلب مبيعات', 'طلبية بيع', 'طلبية عميل'],
  ['commande client', 'commande de vente', 'bon de commande client'],
  ['pedido de venta', 'pedido de cliente', 'orden de venta', 'nota de pedido'],
  ['kundenauftrag', 'verkaufsauftrag', 'kundenbestellung'],
  ['satış siparişi', 'müşteri siparişi', 'satis siparisi', 'musteri siparisi'],
  ['заказ покупателя', 'заказ клиента', 'заказ на продажу', 'клиентский заказ'],
)

/**
 * Each term is normalized by the rules of its own language, so text compared with it must be
 * normalized for that locale too. Turkish keeps its "ş", which is why "satis siparisi" is listed
 * beside "satış siparişi".
 */
export const NORMALIZED_SALES_ORDER_TERMS = LOCALES.flatMap(({ code: locale }) =>
  SALES_ORDER_TERMS[locale].map(term => ({ locale, term: normalizeForMatch(term, locale) })),
)

/** A word that several countries use means one of them; the others' currencies go by their codes. */
export const CURRENCY_WORDS: Readonly<Record<string, string>> = {
  usd: 'USD',
  dollar: 'USD',
  dollars: 'USD',
  eur: 'EUR',
  euro: 'EUR',
  euros: 'EUR',
  gbp: 'GBP',
  pound: 'GBP',
  pounds: 'GBP',
  aed: 'AED',
  dirham: 'AED',
  dirhams: 'AED',
  درهم: 'AED',
  درهما: 'AED',
  sar: 'SAR',
  riyal: 'SAR',
  ريال: 'SAR',
  qar: 'QAR',
  kwd: 'KWD',
  dinar: 'KWD',
  دينار: 'KWD',
  bhd: 'BHD',
  omr: 'OMR',
  jod: 'JOD',
  egp: 'EGP',
  جنيه: 'EGP',
  try: 'TRY',
  lira: 'TRY',
  tl: 'TRY',
  rub: 'RUB',
  ruble: 'RUB',
  rubles: 'RUB',
  рубль: 'RUB',
  рублей: 'RUB',
  руб: 'RUB',
}

/** An alternation, longest word first, so that "dollars" is not read as "dollar". */
export const CURRENCY_ALTERNATION = Object.keys(CURRENCY_WORDS)
  .toSorted((a, b) => b.length - a.length)
  .join('|')
