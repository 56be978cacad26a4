/*
 * Joins the HR factories into one flat object of endpoint groups, all built on the transport the
 * caller passes in.
 */
import type { Transport } from '../../request'
import { hrDocumentsEndpoints } from './documents'
import { hrEmployeesEndpoints } from './employees'
import { hrLeaveEndpoints } from './leave'
import { hrOrganisationEndpoints } from './organisation'
import { hrPayEndpoints } from './pay'
import { hrReportsEndpoints } from './reports'
import { hrSelfServiceEndpoints } from './self-service'
import { hrTalentEndpoints } from './talent'
import { hrTimeEndpoints } from './time'

/**
 * A later spread replaces an earlier group of the same name. Names such as employees, payroll and
 * settings also occur among the hotel groups, so spreading both results into one object would lose
 * groups.
 */
export const hrEndpoints = (transport: Transport) => ({
  ...hrEmployeesEndpoints(transport),
  ...hrSelfServiceEndpoints(transport),
  ...hrOrganisationEndpoints(transport),
  ...hrTimeEndpoints(transport),
  ...hrLeaveEndpoints(transport),
  ...hrPayEndpoints(transport),
  ...hrTalentEndpoints(transport),
  ...hrDocumentsEndpoints(transport),
  ...hrReportsEndpoints(transport),
})
