import { largestFirst } from '../../../model/rows'
import { foldText } from '../../../words/fold'
import { phrases, stripArabicArticle } from '../../../words/phrases'

/** An entry's last word is a stem: it need only begin a word of the sentence. No word names the kind "other". */
const SUPPLIER_KIND_WORDS = {
  airline: phrases(
    'airline, شركة طيران, شركات طيران, طيران, compagnie aérienne, compagnies aériennes, aerolínea, aerolinea',
    'fluggesellschaft, havayolu, авиакомпани',
  ),
  hotel: phrases('hotel, فندق, فناد, hôtel, hôteli, otel, отел, гостиниц'),
  dmc: phrases(
    'ground operator, dmc, مشغل أرضي, مشغلين أرضيين, réceptif, receptivo, incoming, yerel operatör, принимающ',
  ),
  consolidator: phrases('consolidator, موحد, consolidateur, consolidador, konsolidator, konsolidatör, консолидатор'),
  guide: phrases('guide, مرشد, أدلاء, guía, guia, reiseleiter, fremdenführer, rehber, гид'),
  visa: phrases('visa, تأشير, visado, visum, vize, виза, визы, визов'),
  transfer: phrases('transfer, نقل, تنقل, transfert, traslado, трансфер'),
  cruise: phrases('cruise, رحلات بحرية, كروز, croisière, crucero, kreuzfahrt, kruvaziyer, круиз'),
  insurance: phrases('insur, تأمين, assur, asegurador, seguro, versicher, sigorta, страхов'),
  restaurant: phrases('restaurant, مطعم, مطاعم, restaurante, restoran, ресторан'),
  site: phrases(
    'site, attraction, موقع, مواقع, معلم, معالم, sitio, atracci, sehenswürdigkeit, attraktion, gezilecek yer',
    'достопримечательност',
  ),
  shop: phrases('shop, store, متجر, متاجر, محل, محلات, boutique, magasin, tienda, geschäft, mağaza, dükkan, магазин'),
  activity: phrases(
    'activit, نشاط, أنشطة, انشطة, فعالي, actividad, aktivität, aktivite, etkinlik, активност, развлечени',
  ),
}

/** The longer entries first, since of two that begin at one word the longer wins. */
const ENTRIES = largestFirst(
  Object.entries(SUPPLIER_KIND_WORDS).flatMap(([kind, entries]) =>
    entries.map(entry => ({ kind, parts: foldText(entry).split(' ') })),
  ),
  ({ parts }) => parts.length,
)

const beginsWith = (tokens: readonly string[], parts: readonly string[]) =>
  parts.every((part, place) => {
    const token = tokens[place] ?? ''
    return [token, stripArabicArticle(token)].some(form =>
      place === parts.length - 1 ? form.startsWith(part) : form === part,
    )
  })

/** The kind that the text names first. */
export function supplierKindOf(text: string): string | undefined {
  const tokens = foldText(text)
    .split(/[\s,;:!?()"'’«»“”.-]+/)
    .filter(Boolean)
  for (const place of tokens.keys()) {
    const rest = tokens.slice(place)
    const entry = ENTRIES.find(({ parts }) => beginsWith(rest, parts))
    if (entry) return entry.kind
  }
  return undefined
}
