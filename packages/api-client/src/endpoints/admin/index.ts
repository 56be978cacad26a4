/*
 * Merges the endpoint groups of the admin area into one object. Each builder gets the same
 * transport and returns an object of named groups, which are spread side by side, so callers reach
 * a call by its group and not by the file that defines it. A new set of admin calls needs both an
 * import and a spread here.
 */
import type { Transport } from '../../request'
import { adminSupportSessionsEndpoints } from '../support-sessions'
import { adminAiProvidersEndpoints } from './ai-providers'
import { adminAiTeachingEndpoints } from './ai-teaching'
import { adminCustomersEndpoints } from './customers'
import { adminFileSafetyEndpoints } from './file-safety'
import { adminHelpAssistantEndpoints } from './help-assistant'
import { adminMainCurrencyEndpoints } from './main-currency'
import { adminNewsletterEndpoints } from './newsletter'
import { adminNotificationsEndpoints } from './notifications'
import { adminOperationsEndpoints } from './operations'
import { adminPartnersEndpoints } from './partners'
import { adminPlatformEndpoints } from './platform'
import { adminPrivacyEndpoints } from './privacy'
import { adminProspectingEndpoints } from './prospecting'
import { adminRevenueEndpoints } from './revenue'
import { adminSignupsEndpoints } from './signups'
import { adminSocialEndpoints } from './social'
import { adminSupportAgentEndpoints } from './support-agent'
import { adminSupportDeskEndpoints } from './support-desk'
import { adminTestWipesEndpoints } from './test-wipes'

/**
 * The merge is shallow and later spreads win. Were a later builder to return a group named billing
 * too, it would replace the whole billing group from the customers builder, markInvoicePaid
 * included. Group names therefore have to be unique across the builders.
 */
export const adminEndpoints = (transport: Transport) => ({
  ...adminCustomersEndpoints(transport),
  ...adminPlatformEndpoints(transport),
  ...adminRevenueEndpoints(transport),
  ...adminPartnersEndpoints(transport),
  ...adminSupportDeskEndpoints(transport),
  ...adminSupportAgentEndpoints(transport),
  ...adminSupportSessionsEndpoints(transport),
  ...adminAiTeachingEndpoints(transport),
  ...adminAiProvidersEndpoints(transport),
  ...adminMainCurrencyEndpoints(transport),
  ...adminTestWipesEndpoints(transport),
  ...adminFileSafetyEndpoints(transport),
  ...adminPrivacyEndpoints(transport),
  ...adminOperationsEndpoints(transport),
  ...adminNotificationsEndpoints(transport),
  ...adminNewsletterEndpoints(transport),
  ...adminProspectingEndpoints(transport),
  ...adminSocialEndpoints(transport),
  ...adminSignupsEndpoints(transport),
  ...adminHelpAssistantEndpoints(transport),
})
