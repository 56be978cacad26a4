/*
 * Covers marketing campaigns, the sending settings, and message channels with campaigns of their
 * own. A campaign is created through collection and then scheduled, cancelled, tested or sent by
 * its id. Recipients are read by the id of a send, not of the campaign. Channel campaigns live
 * under a separate path, so their ids belong with the calls under channels.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function marketingCampaignsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    campaigns: {
      ...collection('/marketing/campaigns', ['list', 'get', 'create', 'update']),
      schedule: (id: Id, scheduledAt: string) => post(path`/marketing/campaigns/${id}/schedule`, { scheduledAt }),
      cancel: (id: Id) => post(path`/marketing/campaigns/${id}/cancel`),
      send: (id: Id) => post(path`/marketing/campaigns/${id}/send`),
      recipients: (sendId: Id, request: object = {}) =>
        get(path`/marketing/sends/${sendId}/recipients`, toQuery(request)),
      exportRecipients: (sendId: Id, request: object = {}) =>
        get<Blob>(path`/marketing/sends/${sendId}/recipients/export`, toQuery(request), { binary: true }),
      // There is no body, so undefined fills its place before the options, which allow 60 seconds.
      sendTest: (id: Id) => post(path`/marketing/campaigns/${id}/test`, undefined, { timeoutMs: 60_000 }),
    },
    sending: {
      get: () => get('/marketing/sending'),
      // A post despite its name, with a limit of two minutes.
      readMailbox: () => post('/marketing/sending/read-mailbox', undefined, { timeoutMs: 120_000 }),
      savePace: (perHour: number) => post('/marketing/sending/pace', { perHour }),
      preview: (body: object) => post('/marketing/preview', body),
      designDefault: () => get('/marketing/design-default'),
      saveDesignDefault: (design: object) => post('/marketing/design-default', { design }),
    },
    /** Message channels and their campaigns. */
    channels: {
      status: () => get('/marketing/channels'),
      savePace: (channel: Id, perHour: number) => post(path`/marketing/channels/${channel}/pace`, { perHour }),
      templates: (numberId?: Id) => get('/marketing/channel-whatsapp/templates', { numberId }),
      ...collection('/marketing/channel-campaigns', ['get', 'create', 'update']),
      // The id alone is not enough: the type makes the caller state a number, posted as
      // confirmMessages.
      send: (id: Id, confirmMessages: number) =>
        post(path`/marketing/channel-campaigns/${id}/send`, { confirmMessages }),
    },
  }
}
