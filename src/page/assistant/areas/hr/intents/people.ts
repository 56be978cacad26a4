import { defineIntents } from '../../../model/define-intents'
import { QUERY_SLOT } from '../../../model/slots'
import { HR_PEOPLE_EXAMPLES } from '../examples/people'

export const HR_PEOPLE = defineIntents('hr', HR_PEOPLE_EXAMPLES, {
  'hr.employees.count': {
    category: 'people',
    kind: 'query_count',
    description: 'Count the company\'s employees. Trigger on "how many employees".',
    permission: 'hr.employees.read',
    navKey: 'employees',
    optionalSlots: [QUERY_SLOT],
  },
  'hr.employees.search': {
    category: 'people',
    kind: 'query_search',
    description: 'Find an employee by name or part of it. Trigger on "find employee".',
    permission: 'hr.employees.read',
    navKey: 'employees',
    requiredSlots: [QUERY_SLOT],
  },
  'hr.employees.create': {
    category: 'people',
    kind: 'action',
    description:
      'Add employees, one or many (name, job title, employment type, start date, work e-mail), on a card that is saved when approved.',
    permission: 'hr.employees.create',
    risk: 'sensitive',
    navKey: 'employees',
  },
  'hr.dashboard.summary': {
    category: 'people',
    kind: 'summarize',
    description:
      'Headcount, absences today and this week, and the month\'s joiners and leavers. Trigger on "HR overview", "headcount", "joiners and leavers".',
    permission: 'hr.dashboard.read',
    navKey: 'dashboard',
  },
  'hr.vacancies.list': {
    category: 'people',
    kind: 'query_list',
    description: 'The vacancies that are open for hiring. Trigger on "open vacancies", "are we hiring".',
    permission: 'hr.recruitment.read',
    navKey: 'recruitment',
  },
  'hr.reminders': {
    category: 'people',
    kind: 'query_list',
    description: 'The HR reminders that are coming up. Trigger on "HR reminders", "probation ending".',
    permission: 'hr.employees.read',
    navKey: 'employees',
  },
  'hr.onboarding.invites': {
    category: 'people',
    kind: 'query_list',
    description: 'Onboarding invitations: who was asked for their details, and who awaits review.',
    permission: 'hr.onboarding.read',
    navKey: 'onboarding',
    answerTemplateKey: 'ai.answer.hr.onboardingInvites',
  },
  'hr.seats.employeesWithout': {
    category: 'people',
    kind: 'query_list',
    description: 'Current employees who have no sign-in seat. Trigger on "employees without a login".',
    permission: 'hr.employees.read',
    navKey: 'employees',
  },
  'hr.seats.notInHr': {
    category: 'people',
    kind: 'query_list',
    description: 'People with a sign-in seat who are not employees in HR yet. Trigger on "users not in HR".',
    permission: 'hr.employees.read',
    navKey: 'employees',
  },
  'hr.benefits.enrolments': {
    category: 'screen',
    kind: 'query_list',
    description: 'Count and name who is on which benefit scheme; nothing is changed.',
    permission: 'hr.benefits.read',
    navKey: 'benefits',
  },
  'hr.benefits.endEnrolment': {
    category: 'benefits',
    kind: 'action',
    description: "End one person's benefit enrolment from a given day, on a card; nothing is paid or sent.",
    permission: 'hr.benefits.create',
    alsoRequires: ['hr.payroll.salaries'],
    risk: 'sensitive',
    navKey: 'benefits',
  },
  'hr.screen.contracts': {
    category: 'screen',
    kind: 'query_list',
    description: "Count and name the employment contracts, or one person's when a name is given; nothing is changed.",
    permission: 'hr.contracts.read',
    navKey: 'contracts',
    optionalSlots: [QUERY_SLOT],
    answerTemplateKey: 'ai.answer.screen.list',
  },
})
