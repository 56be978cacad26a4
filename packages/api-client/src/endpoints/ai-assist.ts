/*
 * Posts a body to the assist route chosen by the task name.
 */
import type { Transport } from '../request'
import { path } from './path'
import { verbs } from './verbs'

export function aiAssistEndpoints(transport: Transport) {
  const { post } = verbs(transport)
  return {
    run: (task: string, body: object) => post(path`/ai/assist/${task}`, body),
  }
}
