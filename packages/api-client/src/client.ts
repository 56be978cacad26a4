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

/** Every area of the platform's API over one transport. */
export const createApiClient = (transport: Transport) => ({
  transport,
  install: installEndpoints(transport),
  auth: authEndpoints(transport),
  tenants: { ...tenantsEndpoints(transport), ...tenantCalendarConnectionsEndpoints(transport) },
  calendarConnections: calendarConnectionsEndpoints(transport),
  cloudConnections: cloudConnectionsEndpoints(transport),
  microsoft365: microsoft365Endpoints(transport),
  google: googleEndpoints(transport),
  notifications: notificationsEndpoints(transport),
  support: supportEndpoints(transport),
  supportSessions: supportSessionsEndpoints(transport),
  supportTickets: supportTicketsEndpoints(transport),
  portal: portalEndpoints(transport),
  myDay: myDayEndpoints(transport),
  appSettings: appSettingsEndpoints(transport),
  store: storeEndpoints(transport),
  ai: aiEndpoints(transport),
  aiAssist: aiAssistEndpoints(transport),
  hotel: hotelEndpoints(transport),
  pos: posEndpoints(transport),
  accounting: accountingEndpoints(transport),
  recurring: recurringEndpoints(transport),
  recurringRenewals: recurringRenewalsEndpoints(transport),
  hr: hrEndpoints(transport),
  travel: travelEndpoints(transport),
  travelTransport: travelTransportEndpoints(transport),
  travelTickets: travelTicketsEndpoints(transport),
  travelTravellers: travelTravellersEndpoints(transport),
  travelServices: travelServicesEndpoints(transport),
  travelSubAgents: travelSubAgentsEndpoints(transport),
  travelInsurance: travelInsuranceEndpoints(transport),
  materials: materialsEndpoints(transport),
  logistics: logisticsEndpoints(transport),
  manufacturing: manufacturingEndpoints(transport),
  bizsuite: bizsuiteEndpoints(transport),
  taxoffice: taxofficeEndpoints(transport),
  insight: insightEndpoints(transport),
  marketing: marketingEndpoints(transport),
  marketingSignup: marketingSignupEndpoints(transport),
  marketingSocial: marketingSocialEndpoints(transport),
  prospectingPublic: prospectingPublicEndpoints(transport),
  migration: migrationEndpoints(transport),
  crm: crmEndpoints(transport),
  contacts: contactsEndpoints(transport),
  mail: mailEndpoints(transport),
  booking: bookingEndpoints(transport),
  meetings: meetingsEndpoints(transport),
  tasks: tasksEndpoints(transport),
  forms: formsEndpoints(transport),
  deskRates: deskRatesEndpoints(transport),
  scopes: scopesEndpoints(transport),
  onsiteSystems: onsiteSystemsEndpoints(transport),
  apiKeys: apiKeysEndpoints(transport),
  onlinePayments: onlinePaymentsEndpoints(transport),
  hotelDoorLocks: hotelDoorLocksEndpoints(transport),
  billingPricing: billingPricingEndpoints(transport),
  follow: followEndpoints(transport),
  projects: projectsEndpoints(transport),
  projectPlanning: projectPlanningEndpoints(transport),
  office: officeEndpoints(transport),
  reports: reportsEndpoints(transport),
  admin: adminEndpoints(transport),
  partners: partnersEndpoints(transport),
  platformOps: platformOpsEndpoints(transport),
  posTill: posTillEndpoints(transport),
})

export type ApiClient = ReturnType<typeof createApiClient>
