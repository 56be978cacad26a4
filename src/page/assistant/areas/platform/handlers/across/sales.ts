/*
 * Builds the sales answer for one app from the server's summary, with its current, previous and
 * difference figures beside the dates of both periods.
 */
import { moneyOf } from '../../../../model/money'
import { DASH, dateAt, readArray, readString } from '../../../../model/readers'
import { appOf, appParam, hiddenAppsWord, wordIf } from './shared'

/** Reports one app: the sales of several are never added together. */
export function salesAnswer(result: unknown) {
  const sources = readArray(result, 'sources')
  // If the primary app has no source here, the first one is reported. With no sources at all this
  // is undefined, and the figures become dashes.
  const reported = sources.find(source => appOf(source) === readString(result, 'primary')) ?? sources[0]
  const dayAt = (path: string) => dateAt(result, path) ?? DASH
  const figure = (field: string) => (reported ? moneyOf(reported, field) : DASH)
  return {
    from: dayAt('period.from'),
    to: dayAt('period.to'),
    previousFrom: dayAt('period.previous.from'),
    previousTo: dayAt('period.previous.to'),
    app: appParam(appOf(reported)),
    current: figure('current'),
    previous: figure('previous'),
    difference: figure('difference'),
    others: wordIf(sources.length > 1, 'ai.across.salesOthers'),
    hidden: hiddenAppsWord(result),
  }
}
