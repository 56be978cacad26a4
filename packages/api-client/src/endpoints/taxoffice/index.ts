/*
 * Joins the six tax office areas into one object over a shared transport. The spread is shallow,
 * so group names must stay unique across areas: a repeated name would replace the earlier group
 * whole, not merge with it.
 */
import type { Transport } from '../../request'
import { taxofficeAuditsEndpoints } from './audits'
import { taxofficeClientsEndpoints } from './clients'
import { taxofficeDeadlinesEndpoints } from './deadlines'
import { taxofficeEngagementsEndpoints } from './engagements'
import { taxofficeFilingsEndpoints } from './filings'
import { taxofficePapersEndpoints } from './papers'

export const taxofficeEndpoints = (transport: Transport) => ({
  ...taxofficeClientsEndpoints(transport),
  ...taxofficeFilingsEndpoints(transport),
  ...taxofficeAuditsEndpoints(transport),
  ...taxofficeDeadlinesEndpoints(transport),
  ...taxofficeEngagementsEndpoints(transport),
  ...taxofficePapersEndpoints(transport),
})
