/*
 * Merges the pieces, audiences and campaigns groups into one object over a shared transport; for a
 * repeated name, the later spread would win.
 */
import type { Transport } from '../../request'
import { marketingAudiencesEndpoints } from './audiences'
import { marketingCampaignsEndpoints } from './campaigns'
import { marketingPiecesEndpoints } from './pieces'

export const marketingEndpoints = (transport: Transport) => ({
  ...marketingPiecesEndpoints(transport),
  ...marketingAudiencesEndpoints(transport),
  ...marketingCampaignsEndpoints(transport),
})
