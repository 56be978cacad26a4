/*
 * Turns CRM actions on parties, industries, pipelines and deals into requests over the transport
 * it is given. Reads go out as GET, with list filters passed through `toQuery`, and edits to a
 * party or deal as PATCH. Changes of state, such as restoring a party or winning a deal, are POSTs
 * to a path that ends in the action. Bodies typed `object` are passed on unchecked, so their shape
 * is up to the caller.
 */
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type FileBytes, fileNameHeader, nameOfFile } from './files'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function crmEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  return {
    // An empty string counts as no date, so the request then carries no query at all.
    summary: (asOf?: string) => get('/crm/summary', asOf ? { asOf } : undefined),
    parties: (params: object = {}) => get('/crm/parties', toQuery(params)),
    party: (id: Id) => get(path`/crm/parties/${id}`),
    pictureCapability: () => get('/crm/picture-capability'),
    partyPicture: (id: Id, size = 'thumb') => get<Blob>(path`/crm/parties/${id}/picture`, { size }, { binary: true }),
    // Bytes without a name send no name header, unlike a contact attachment. Spreading `false`
    // adds no key, so the options then hold just the 60 second timeout.
    uploadPartyPicture: (id: Id, file: FileBytes) => {
      const name = nameOfFile(file)
      return post(path`/crm/parties/${id}/picture`, file, {
        ...(name !== undefined && { headers: fileNameHeader(name) }),
        timeoutMs: 60_000,
      })
    },
    removePartyPicture: (id: Id) => post(path`/crm/parties/${id}/picture/remove`),
    createParty: (body: object) => post('/crm/parties', body),
    updateParty: (id: Id, changes: object) => patch(path`/crm/parties/${id}`, changes),
    addPartyRole: (id: Id, role: string) => post(path`/crm/parties/${id}/roles`, { role }),
    // The role travels in the path here, but in the body when it is added.
    removePartyRole: (id: Id, role: string) => del(path`/crm/parties/${id}/roles/${role}`),
    removeParty: (id: Id) => del(path`/crm/parties/${id}`),
    // `removed` stands where `party` puts an id, so `party('removed')` would build this same path.
    removedParties: (params: object = {}) => get('/crm/parties/removed', toQuery(params)),
    restoreParty: (id: Id) => post(path`/crm/parties/${id}/restore`),

    tags: () => get('/crm/tags'),
    industries: () => get('/crm/industries'),
    createIndustry: (body: object) => post('/crm/industries', body),
    translateIndustry: (id: Id, locale: string, name: string) =>
      post(path`/crm/industries/${id}/translate`, { locale, name }),

    partyAddresses: (id: Id) => get(path`/crm/parties/${id}/addresses`),
    addPartyAddress: (id: Id, body: object) => post(path`/crm/parties/${id}/addresses`, body),
    partyBankAccounts: (id: Id) => get(path`/crm/parties/${id}/bank-accounts`),
    addPartyBankAccount: (id: Id, body: object) => post(path`/crm/parties/${id}/bank-accounts`, body),
    preferPartyBankAccount: (partyId: Id, accountId: Id) =>
      post(path`/crm/parties/${partyId}/bank-accounts/${accountId}/prefer`, {}),
    removePartyBankAccount: (partyId: Id, accountId: Id) =>
      post(path`/crm/parties/${partyId}/bank-accounts/${accountId}/remove`, {}),

    pipelines: () => get('/crm/pipelines'),
    createPipeline: (body: object) => post('/crm/pipelines', body),
    createStage: (pipelineId: Id, body: object) => post(path`/crm/pipelines/${pipelineId}/stages`, body),
    // Posts to the stage's own path, with the outcome as the whole body.
    setStageOutcome: (pipelineId: Id, stageId: Id, outcome: string) =>
      post(path`/crm/pipelines/${pipelineId}/stages/${stageId}`, { outcome }),

    deals: (params: object = {}) => get('/crm/deals', toQuery(params)),
    deal: (id: Id) => get(path`/crm/deals/${id}`),
    board: (pipelineId: Id) => get(path`/crm/deals/board/${pipelineId}`),
    createDeal: (body: object) => post('/crm/deals', body),
    updateDeal: (id: Id, changes: object) => patch(path`/crm/deals/${id}`, changes),
    // An empty reason is dropped: stage 3 with reason '' posts `{ stageId: 3 }`, and with 'Budget'
    // it posts both keys.
    moveDeal: (id: Id, stageId: Id, reason?: string) =>
      post(path`/crm/deals/${id}/stage`, reason ? { stageId, reason } : { stageId }),
    winDeal: (id: Id) => post(path`/crm/deals/${id}/win`, {}),
    // Unlike `moveDeal`, the reason is sent even when it is empty.
    loseDeal: (id: Id, reason: string) => post(path`/crm/deals/${id}/lose`, { reason }),
  }
}
