import { lookUp } from '@velto/core'
import type { I18nContext } from './context'

/** The label of one of the server's words. One that this version doesn't know is shown as it came. */
export function labelOf(labels: Readonly<Record<string, string>>, word: string, t: I18nContext['t']): string {
  const key = lookUp(labels)(word)
  return key ? t(key) : word
}

/** The text of a key that the server sent; empty when this version has none. */
export function knownText(key: string, t: I18nContext['t'], params?: Parameters<I18nContext['t']>[1]): string {
  const text = t(key, params)
  return text === key ? '' : text
}
