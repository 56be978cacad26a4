import type { Transport } from '../../request'
import { quotesEndpoints } from './quotes'

export const accountingEndpoints = (transport: Transport) => ({ quotes: quotesEndpoints(transport) })
