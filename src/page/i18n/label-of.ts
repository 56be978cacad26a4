import { lookUp } from '@velto/core'
import type { I18nContext } from './context'

/** The label of one of the server's words. One that this version doesn't know is shown as it came. */
export function labelOf(labels: Readonly<Record<string, string>>, word: string, t: I18nContext['t']): string {
  const key = lookUp(labels)(word)
  return key ? t(key) : word
}
