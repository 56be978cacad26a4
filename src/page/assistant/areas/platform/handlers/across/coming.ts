import { DASH, dateAt, readArray, readItems } from '../../../../model/readers'
import { dashedLine, earliestFirst, MAX_NAMES } from '../../../../model/rows'
import { phrases, spacedSentence, stripArabicArticle } from '../../../../words/phrases'
import { countOver, hiddenAppsWord, sourceWords } from './shared'

/** Beginnings of words. */
const COMING_APP_WORDS = {
  travel: phrases(
    'trip, tour, departure, docket, رحل, جول, مغادر, ملف, voyage, circuit, départ, dossier, viaje, gira, salida',
    'expediente, reise, tour, abreise, abflug, vorgang, gezi, tur, kalkış, dosya, поездк, тур, вылет',
    'отправлени, досье',
  ),
  hotel: phrases(
    'arrival, check-in, checkin, check in, guest, وصول, الوصول, ضيوف, نزلاء, نزيل, arrivée, client de l’hôtel',
    'llegada, huésped, huesped, ankunft, anreise, gast, gäste, varış, giriş, misafir, заезд, прибыти, гост',
  ),
  booking: phrases('appointment, موعد, مواعيد, rendez-vous, cita, termin, randevu, запис, встреч'),
  rental: phrases(
    'pick-up, pickup, pick up, rental, hire, استلام, إيجار, ايجار, تأجير, location, retrait, alquiler, recogida',
    'abholung, vermietung, miete, teslim alma, kiralama, аренд, выдач',
  ),
  logistics: phrases(
    'deliver, shipment, توصيل, شحن, شحنة, شحنات, livraison, expédition, entrega, envío, envio, lieferung',
    'sendung, teslimat, sevkiyat, доставк, отправк, груз',
  ),
}

/** The app that the sentence asks about, unless it names none or several. */
export function comingAppOf(sentence = ''): string | undefined {
  const text = spacedSentence(sentence).replace(/[()]/g, ' ')
  const forms = [text, text.split(' ').map(stripArabicArticle).join(' ')]
  const isSaid = (stem: string) => forms.some(form => form.includes(` ${stem}`))
  const apps = Object.entries(COMING_APP_WORDS).filter(([, stems]) => stems.some(isSaid))
  return apps.length === 1 ? apps[0]?.[0] : undefined
}

export function comingAnswer(result: unknown) {
  const sources = readArray(result, 'sources')
  const soonest = earliestFirst(sources.flatMap(readItems), 'date').slice(0, MAX_NAMES)
  return {
    from: dateAt(result, 'period.from') ?? DASH,
    to: dateAt(result, 'period.to') ?? DASH,
    count: countOver(sources),
    apps: sourceWords(sources),
    top: { names: soonest.map(item => dashedLine(item, 'number', 'name', 'date')) },
    hidden: hiddenAppsWord(result),
  }
}
