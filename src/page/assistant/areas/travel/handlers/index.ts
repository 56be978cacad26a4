/*
 * Joins the travel handlers into one table keyed by intent name. Questions and tools arrive as
 * ready-made groups and are spread in first, the remaining handlers are entered one by one, and
 * quote creation reuses the shared PREFILL handler with its own label.
 */
import { PREFILL } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { TRAVEL } from '../intents'
import { TRAVEL_TOOLS } from './agent-tools'
import { approveMargin } from './approve-margin'
import { clientDockets } from './client-dockets'
import { confirmService } from './confirm-service'
import { pricesByGroupSize, saveFinalNumbers } from './costing'
import { fillProgramme } from './fill-programme'
import { TRAVEL_QUESTIONS } from './questions'
import { reconfirmTransport } from './reconfirm-transport'
import { refundReceived } from './refund-received'
import { settleAdvance } from './settle-advance'
import { suppliersByKind } from './suppliers-by-kind'
import { addPassport, findTraveller, linkCompanion } from './travellers'

/**
 * A key written below the two spreads replaces one of the same name inside them, so their order
 * matters. The satisfies clause checks the table against the TRAVEL intents while each entry keeps
 * its own precise type.
 */
export const TRAVEL_HANDLERS = {
  ...TRAVEL_QUESTIONS,
  ...TRAVEL_TOOLS,
  'travel.quotes.approveMargin': approveMargin,
  'travel.services.confirm': confirmService,
  'travel.tickets.refundReceived': refundReceived,
  'travel.transport.reconfirm': reconfirmTransport,
  'travel.travellers.find': findTraveller,
  'travel.travellers.addPassport': addPassport,
  'travel.travellers.linkCompanion': linkCompanion,
  'travel.costing.prices': pricesByGroupSize,
  'travel.costing.final': saveFinalNumbers,
  'travel.programme.fill': fillProgramme,
  'travel.advances.settle': settleAdvance,
  'travel.files.forContact': clientDockets,
  'travel.suppliers.byKind': suppliersByKind,
  'travel.quotes.create': { ...PREFILL, label: 'ai.agent.tool.travel.quotes.create' },
} satisfies HandlersOf<typeof TRAVEL>
