/*
 * Turns the server's sources of open amounts into two answers: what others owe, and what is to be
 * paid. Both group the listed items by party through owedGroups and name the largest groups first,
 * while the totals are taken as the server sends them. The owed side sets travel quotations apart
 * before it counts; the payable side leaves out groups and items that are not above zero.
 */
import { moneyOf, moneyText } from '../../../../model/money'
import { readArray, readItems, readNumber, readString } from '../../../../model/readers'
import { firstNames, groupsBy, largestFirst, sumOf } from '../../../../model/rows'
import { appOf, countOver, hiddenAppsWord, sourceCount, sourceWords, totalsParam, wordIf } from './shared'

/** One group for each party of an app and currency, the largest first. */
function owedGroups(sources: readonly unknown[]) {
  const entries = sources.flatMap(source => readItems(source).map(item => ({ source, item })))
  // Currencies are kept apart so that amounts can be summed, as in "travel|party:7|EUR". An item
  // without a party id is keyed by its number, so that unrelated items don't merge into one
  // nameless debtor.
  const byParty = groupsBy(entries, ({ source, item }) => {
    const partyId = readString(item, 'partyId')
    const who = partyId ? `party:${partyId}` : `number:${readString(item, 'number')}`
    return [appOf(source), who, readString(source, 'currency')].join('|')
  })
  const groups = [...byParty.values()].map(group => ({
    label: readString(group[0], 'item.name'),
    money: { ...moneyOf(group[0]?.source), amount: sumOf(group, 'item.amount') },
    numbers: group
      .map(({ item }) => readString(item, 'number'))
      .filter(Boolean)
      .join(', '),
  }))
  return largestFirst(groups, group => group.money.amount)
}

/** A quotation that is not confirmed is no debt yet. */
const isTravelQuotes = (source: unknown) => readString(source, 'label') === 'ai.across.source.travelQuotes'

export function owedAnswer(result: unknown) {
  // The unfiltered list is kept because the note about quotations has to look for the very sources
  // that the next line removes.
  const all = readArray(result, 'sources')
  const sources = all.filter(source => !isTravelQuotes(source))
  return {
    count: countOver(sources),
    apps: sourceWords(sources),
    totals: totalsParam(readArray(result, 'totals')),
    top: firstNames(
      owedGroups(sources).map(({ label, numbers, money }) => `${label || numbers} (${moneyText(money)})`),
    ),
    hidden: hiddenAppsWord(result),
    quotes: wordIf(all.some(isTravelQuotes), 'ai.across.quotesApart'),
  }
}

/**
 * Only listed items can be seen as settled, while the source's count may be higher: a count of 12
 * with 10 listed, 2 of them at zero or below, gives 10.
 */
function countToPay(source: unknown): number {
  const settled = readItems(source).filter(item => readNumber(item, 'amount') <= 0)
  return Math.max(0, sourceCount(source) - settled.length)
}

export function payableAnswer(result: unknown) {
  const sources = readArray(result, 'sources')
  const lines = owedGroups(sources)
    .filter(({ money }) => money.amount > 0)
    .map(({ label, numbers, money }) =>
      label ? `${label} (${moneyText(money)}${numbers && `; ${numbers}`})` : `${numbers} (${moneyText(money)})`,
    )
  return {
    count: countOver(sources, countToPay),
    apps: sourceWords(sources),
    totals: totalsParam(readArray(result, 'totals')),
    top: firstNames(lines),
    hidden: hiddenAppsWord(result),
  }
}
