import type { AnswerParams, LookupHandler } from '../../../model/handler'
import { DASH, dateAt, readItems, readTrimmed } from '../../../model/readers'

function whatsNewParams(result: unknown): AnswerParams | undefined {
  const lines = readItems(result)
    .map(item => readTrimmed(item, 'text'))
    .filter(Boolean)
  if (lines.length === 0) return undefined
  return { date: dateAt(result, 'date') ?? DASH, lines: lines.map(line => `• ${line}`).join('\n') }
}

export const whatsNew: LookupHandler = {
  kind: 'lookup',
  reads: ['notifications.whatsNewLatest'],
  nothingKey: 'ai.write.whatsNew.none',
  async lookup(_, context) {
    const params = whatsNewParams(await context.read('notifications.whatsNewLatest'))
    return params ? { params } : null
  },
}
