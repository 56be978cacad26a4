import { defineIntents } from '../../../model/define-intents'
import { QUERY_SLOT } from '../../../model/slots'
import { HR_PEOPLE_EXAMPLES } from '../examples/people'

export const HR_PEOPLE = defineIntents('hr', HR_PEOPLE_EXAMPLES, {
  'hr.employees.count': {
    category: 'people',
    kind: 'query_count',
    permission: 'hr.employees.read',
    navKey: 'employees',
    optionalSlots: [QUERY_SLOT],
  },
  'hr.employees.search': {
    category: 'people',
    kind: 'query_search',
    permission: 'hr.employees.read',
    navKey: 'employees',
    requiredSlots: [QUERY_SLOT],
  },
  'hr.employees.create': {
    category: 'people',
    kind: 'action',
    permission: 'hr.employees.create',
    risk: 'sensitive',
    navKey: 'employees',
  },
  'hr.dashboard.summary': {
    category: 'people',
    kind: 'summarize',
    permission: 'hr.dashboard.read',
    navKey: 'dashboard',
  },
  'hr.vacancies.list': {
    category: 'people',
    kind: 'query_list',
    permission: 'hr.recruitment.read',
    navKey: 'recruitment',
  },
  'hr.reminders': {
    category: 'people',
    kind: 'query_list',
    permission: 'hr.employees.read',
    navKey: 'employees',
  },
  'hr.onboarding.invites': {
    category: 'people',
    kind: 'query_list',
    permission: 'hr.onboarding.read',
    navKey: 'onboarding',
    answerTemplateKey: 'ai.answer.hr.onboardingInvites',
  },
  'hr.seats.employeesWithout': {
    category: 'people',
    kind: 'query_list',
    permission: 'hr.employees.read',
    navKey: 'employees',
  },
  'hr.seats.notInHr': {
    category: 'people',
    kind: 'query_list',
    permission: 'hr.employees.read',
    navKey: 'employees',
  },
  'hr.benefits.enrolments': {
    category: 'screen',
    kind: 'query_list',
    permission: 'hr.benefits.read',
    navKey: 'benefits',
  },
  'hr.benefits.endEnrolment': {
    category: 'benefits',
    kind: 'action',
    permission: 'hr.benefits.create',
    alsoRequires: ['hr.payroll.salaries'],
    risk: 'sensitive',
    navKey: 'benefits',
  },
  'hr.screen.contracts': {
    category: 'screen',
    kind: 'query_list',
    permission: 'hr.contracts.read',
    navKey: 'contracts',
    optionalSlots: [QUERY_SLOT],
    answerTemplateKey: 'ai.answer.screen.list',
  },
})
