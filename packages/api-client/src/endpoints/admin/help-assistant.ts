/*
 * Builds the calls that read and save the help assistant's settings and read its usage.
 */
import type { Transport } from '../../request'
import { verbs } from '../verbs'

export function adminHelpAssistantEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    helpAssistant: {
      // The inner get is the helper from verbs, not this member, so the call doesn't recurse.
      get: () => get('/admin/help-assistant'),
      save: (body: object) => post('/admin/help-assistant', body),
      usage: () => get('/admin/help-assistant/usage'),
    },
  }
}
