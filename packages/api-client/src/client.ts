import { accountingEndpoints } from './endpoints/accounting'
import { appSettingsEndpoints } from './endpoints/app-settings'
import { authEndpoints } from './endpoints/auth'
import { calendarConnectionsEndpoints, tenantCalendarConnectionsEndpoints } from './endpoints/calendar-connections'
import { cloudConnectionsEndpoints } from './endpoints/cloud-connections'
import { contactsEndpoints } from './endpoints/contacts'
import { crmEndpoints } from './endpoints/crm'
import { deskRatesEndpoints } from './endpoints/desk-rates'
import { followEndpoints } from './endpoints/follow'
import { formsEndpoints } from './endpoints/forms'
import { googleEndpoints } from './endpoints/google'
import { installEndpoints } from './endpoints/install'
import { mailEndpoints } from './endpoints/mail'
import { meetingsEndpoints } from './endpoints/meetings'
import { microsoft365Endpoints } from './endpoints/microsoft365'
import { myDayEndpoints } from './endpoints/my-day'
import { notificationsEndpoints } from './endpoints/notifications'
import { officeEndpoints } from './endpoints/office'
import { portalEndpoints } from './endpoints/portal'
import { projectsEndpoints } from './endpoints/projects'
import { projectPlanningEndpoints } from './endpoints/projects/planning'
import { reportsEndpoints } from './endpoints/reports'
import { storeEndpoints } from './endpoints/store'
import { supportEndpoints, supportTicketsEndpoints } from './endpoints/support'
import { adminSupportSessionsEndpoints, supportSessionsEndpoints } from './endpoints/support-sessions'
import { tasksEndpoints } from './endpoints/tasks'
import { tenantsEndpoints } from './endpoints/tenants'
import { travelInsuranceEndpoints } from './endpoints/travel-insurance'
import { travelSubAgentsEndpoints } from './endpoints/travel-sub-agents'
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
  accounting: accountingEndpoints(transport),
  travelSubAgents: travelSubAgentsEndpoints(transport),
  travelInsurance: travelInsuranceEndpoints(transport),
  crm: crmEndpoints(transport),
  contacts: contactsEndpoints(transport),
  mail: mailEndpoints(transport),
  meetings: meetingsEndpoints(transport),
  tasks: tasksEndpoints(transport),
  forms: formsEndpoints(transport),
  deskRates: deskRatesEndpoints(transport),
  follow: followEndpoints(transport),
  projects: projectsEndpoints(transport),
  projectPlanning: projectPlanningEndpoints(transport),
  office: officeEndpoints(transport),
  reports: reportsEndpoints(transport),
  admin: adminSupportSessionsEndpoints(transport),
})

export type ApiClient = ReturnType<typeof createApiClient>
