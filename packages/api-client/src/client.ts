import { accountingEndpoints } from './endpoints/accounting'
import { adminEndpoints } from './endpoints/admin'
import { aiEndpoints } from './endpoints/ai'
import { aiAssistEndpoints } from './endpoints/ai-assist'
import { apiKeysEndpoints } from './endpoints/api-keys'
import { appSettingsEndpoints } from './endpoints/app-settings'
import { authEndpoints } from './endpoints/auth'
import { billingPricingEndpoints } from './endpoints/billing-pricing'
import { bizsuiteEndpoints } from './endpoints/bizsuite'
import { bookingEndpoints } from './endpoints/booking'
import { calendarConnectionsEndpoints, tenantCalendarConnectionsEndpoints } from './endpoints/calendar-connections'
import { cloudConnectionsEndpoints } from './endpoints/cloud-connections'
import { contactsEndpoints } from './endpoints/contacts'
import { crmEndpoints } from './endpoints/crm'
import { deskRatesEndpoints } from './endpoints/desk-rates'
import { followEndpoints } from './endpoints/follow'
import { formsEndpoints } from './endpoints/forms'
import { googleEndpoints } from './endpoints/google'
import { hotelEndpoints } from './endpoints/hotel'
import { hotelDoorLocksEndpoints } from './endpoints/hotel-door-locks'
import { hrEndpoints } from './endpoints/hr'
import { insightEndpoints } from './endpoints/insight'
import { installEndpoints } from './endpoints/install'
import { logisticsEndpoints } from './endpoints/logistics'
import { mailEndpoints } from './endpoints/mail'
import { manufacturingEndpoints } from './endpoints/manufacturing'
import { marketingEndpoints } from './endpoints/marketing'
import { marketingSignupEndpoints } from './endpoints/marketing-signup'
import { marketingSocialEndpoints } from './endpoints/marketing-social'
import { materialsEndpoints } from './endpoints/materials'
import { meetingsEndpoints } from './endpoints/meetings'
import { microsoft365Endpoints } from './endpoints/microsoft365'
import { migrationEndpoints } from './endpoints/migration'
import { myDayEndpoints } from './endpoints/my-day'
import { notificationsEndpoints } from './endpoints/notifications'
import { officeEndpoints } from './endpoints/office'
import { onlinePaymentsEndpoints } from './endpoints/online-payments'
import { onsiteSystemsEndpoints } from './endpoints/onsite-systems'
import { partnersEndpoints } from './endpoints/partners'
import { platformOpsEndpoints } from './endpoints/platform-ops'
import { portalEndpoints } from './endpoints/portal'
import { posEndpoints } from './endpoints/pos'
import { posTillEndpoints } from './endpoints/pos-till'
import { projectsEndpoints } from './endpoints/projects'
import { projectPlanningEndpoints } from './endpoints/projects/planning'
import { prospectingPublicEndpoints } from './endpoints/prospecting-public'
import { recurringEndpoints } from './endpoints/recurring'
import { recurringRenewalsEndpoints } from './endpoints/recurring-renewals'
import { reportsEndpoints } from './endpoints/reports'
import { scopesEndpoints } from './endpoints/scopes'
import { storeEndpoints } from './endpoints/store'
import { supportEndpoints, supportTicketsEndpoints } from './endpoints/support'
import { supportSessionsEndpoints } from './endpoints/support-sessions'
import { tasksEndpoints } from './endpoints/tasks'
import { taxofficeEndpoints } from './endpoints/taxoffice'
import { tenantsEndpoints } from './endpoints/tenants'
import { travelEndpoints } from './endpoints/travel'
import { travelInsuranceEndpoints } from './endpoints/travel-insurance'
import { travelServicesEndpoints } from './endpoints/travel-services'
import { travelSubAgentsEndpoints } from './endpoints/travel-sub-agents'
import { travelTicketsEndpoints } from './endpoints/travel-tickets'
import { travelTransportEndpoints } from './endpoints/travel-transport'
import { travelTravellersEndpoints } from './endpoints/travel-travellers'
import type { Transport } from './request'

const AREAS = {
  install: installEndpoints,
  auth: authEndpoints,
  tenants: (transport: Transport) => ({
    ...tenantsEndpoints(transport),
    ...tenantCalendarConnectionsEndpoints(transport),
  }),
  calendarConnections: calendarConnectionsEndpoints,
  cloudConnections: cloudConnectionsEndpoints,
  microsoft365: microsoft365Endpoints,
  google: googleEndpoints,
  notifications: notificationsEndpoints,
  support: supportEndpoints,
  supportSessions: supportSessionsEndpoints,
  supportTickets: supportTicketsEndpoints,
  portal: portalEndpoints,
  myDay: myDayEndpoints,
  appSettings: appSettingsEndpoints,
  store: storeEndpoints,
  ai: aiEndpoints,
  aiAssist: aiAssistEndpoints,
  hotel: hotelEndpoints,
  pos: posEndpoints,
  accounting: accountingEndpoints,
  recurring: recurringEndpoints,
  recurringRenewals: recurringRenewalsEndpoints,
  hr: hrEndpoints,
  travel: travelEndpoints,
  travelTransport: travelTransportEndpoints,
  travelTickets: travelTicketsEndpoints,
  travelTravellers: travelTravellersEndpoints,
  travelServices: travelServicesEndpoints,
  travelSubAgents: travelSubAgentsEndpoints,
  travelInsurance: travelInsuranceEndpoints,
  materials: materialsEndpoints,
  logistics: logisticsEndpoints,
  manufacturing: manufacturingEndpoints,
  bizsuite: bizsuiteEndpoints,
  taxoffice: taxofficeEndpoints,
  insight: insightEndpoints,
  marketing: marketingEndpoints,
  marketingSignup: marketingSignupEndpoints,
  marketingSocial: marketingSocialEndpoints,
  prospectingPublic: prospectingPublicEndpoints,
  migration: migrationEndpoints,
  crm: crmEndpoints,
  contacts: contactsEndpoints,
  mail: mailEndpoints,
  booking: bookingEndpoints,
  meetings: meetingsEndpoints,
  tasks: tasksEndpoints,
  forms: formsEndpoints,
  deskRates: deskRatesEndpoints,
  scopes: scopesEndpoints,
  onsiteSystems: onsiteSystemsEndpoints,
  apiKeys: apiKeysEndpoints,
  onlinePayments: onlinePaymentsEndpoints,
  hotelDoorLocks: hotelDoorLocksEndpoints,
  billingPricing: billingPricingEndpoints,
  follow: followEndpoints,
  projects: projectsEndpoints,
  projectPlanning: projectPlanningEndpoints,
  office: officeEndpoints,
  reports: reportsEndpoints,
  admin: adminEndpoints,
  partners: partnersEndpoints,
  platformOps: platformOpsEndpoints,
  posTill: posTillEndpoints,
}

export type ApiClient = { transport: Transport } & { [Name in keyof typeof AREAS]: ReturnType<(typeof AREAS)[Name]> }

/** Every area of the platform's API over one transport. An area is made at its first use: a program needs few of them. */
export function createApiClient(transport: Transport): ApiClient {
  const client = { transport }
  for (const [name, make] of Object.entries(AREAS)) {
    let area: object | undefined
    Object.defineProperty(client, name, { enumerable: true, get: () => (area ??= make(transport)) })
  }
  return client as ApiClient
}
