import type { Transport } from '../../request'
import { companyCalls } from './company'
import { documentCalls } from './documents'
import { mailCalls } from './mail'
import { moneyCalls } from './money'
import { peopleCalls } from './people'
import { securityCalls } from './security'

/** The administration of the signed-in person's own company. */
export const tenantsEndpoints = (transport: Transport) => ({
  ...companyCalls(transport),
  ...peopleCalls(transport),
  ...securityCalls(transport),
  ...mailCalls(transport),
  ...documentCalls(transport),
  ...moneyCalls(transport),
})
