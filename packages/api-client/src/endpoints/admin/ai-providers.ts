/*
 * Builds the calls that list the AI providers and save or test one by its key.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function adminAiProvidersEndpoints(transport: Transport) {
  const { get, post, put } = verbs(transport)
  return {
    aiProviders: {
      list: () => get('/admin/ai/providers'),
      save: (providerKey: Id, body: object) => put(path`/admin/ai/providers/${providerKey}`, body),
      // Undefined fills the body's place before the options, which allow this call 45 seconds.
      test: (providerKey: Id) => post(path`/admin/ai/providers/${providerKey}/test`, undefined, { timeoutMs: 45_000 }),
    },
  }
}
