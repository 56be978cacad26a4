import {
  type ArgsBuilder,
  callHandler,
  countHandler,
  countsAt,
  emptyQuery,
  listHandler,
  noArgs,
  searchQuery,
  todayArg,
} from '../../../model/builders'
import { todayOf, utcTodayOf } from '../../../model/days'
import type { SomeHandlersOf } from '../../../model/handler'
import { listAnswer, screenHandler } from '../../../model/lists'
import { periodSlot, searchIfAny } from '../../../model/slot-readers'
import type { HR } from '../intents'
import { leaveBalanceAnswer, whoIsOffAnswer, yearEndAnswer } from './answers'
import { requestsListHandler } from './requests'
import { taxBandsAnswer } from './tax-bands'

const daysOrUtcToday: ArgsBuilder = (slots, context) => {
  const today = utcTodayOf(context)
  const { from, to } = periodSlot(slots) ?? { from: today, to: today }
  return [from, to]
}

export const HR_QUESTIONS = {
  'hr.leave.list': countHandler('hr.leave.requests', emptyQuery),
  'hr.employees.count': countHandler('hr.employees.list', emptyQuery),
  'hr.employees.search': countHandler('hr.employees.list', searchQuery),
  'hr.vacancies.list': listHandler('hr.recruitment.vacancies', emptyQuery),
  'hr.payroll.runs': listHandler('hr.payroll.runs', emptyQuery),
  'hr.payroll.schedules': listHandler('hrPayroll.schedules.list', emptyQuery),
  'hr.payroll.ytdopenings': listHandler('hrPayroll.ytd.openings', emptyQuery),
  'hr.payroll.filings': listHandler('hrPayroll.filings.list', noArgs),
  'hr.payroll.leavepay': listHandler('hrPayroll.leavePay.list', noArgs),
  'hr.payroll.pensions': listHandler('hrPayroll.pensions.list', noArgs),
  'hr.reminders': listHandler('hrPayroll.peopleReminders.list', noArgs),
  'hr.onboarding.invites': listHandler('hrPeople.onboardingInvites.list', emptyQuery),
  'hr.payroll.autoprepare': listHandler('hrPeople.autoPayroll.list', emptyQuery),
  'hr.time.policies': listHandler('hrTimeRules.timeRules.policies', noArgs),
  'hr.time.projects': listHandler('hrTimeRules.timeRules.projects', emptyQuery),
  'hr.working.now': listHandler('hrWorkingNow.board.list', emptyQuery),
  'hr.seats.employeesWithout': listHandler('hr.seats.employeesWithout', noArgs),
  'hr.seats.notInHr': listHandler('hr.seats.notInHr', noArgs),
  'hr.attendance.summary': callHandler(
    'hr.attendance.summary',
    noArgs,
    countsAt({ headcount: 'headcount', present: 'presentToday', absent: 'absentToday', onLeave: 'onLeaveToday' }),
  ),
  'hr.dashboard.summary': callHandler(
    'hr.dashboard.summary',
    todayArg,
    countsAt({
      headcount: 'headcount',
      onLeaveToday: 'onLeaveToday',
      onLeaveThisWeek: 'onLeaveThisWeek',
      joiners: 'joinersThisMonth',
      leavers: 'leaversThisMonth',
    }),
  ),
  'hr.payroll.yearend': callHandler('hrPayroll.yearEnd.checklist', noArgs, yearEndAnswer),
  'hr.myleave.balance': callHandler('hr.me.leave', (_, context) => [{ asOf: todayOf(context) }], leaveBalanceAnswer),
  'hr.screen.contracts': callHandler(
    'hr.contracts.list',
    (slots, context) => [{ today: utcTodayOf(context), ...searchIfAny(slots) }],
    listAnswer(),
  ),
  'hr.shifts.roster': callHandler('hr.shifts.assignments', noArgs, listAnswer()),
  'hr.benefits.enrolments': callHandler('hr.benefits.enrolments', noArgs, listAnswer()),
  'hr.leave.whoIsOff': callHandler('hrFinish.leave.teamMonth', daysOrUtcToday, whoIsOffAnswer),

  'hr.screen.orgChart': screenHandler('hr.employees.orgChart'),
  'hr.screen.departments': screenHandler('hr.departments.list'),
  'hr.screen.shifts': screenHandler('hr.shifts.list', { search: 'search' }),
  'hr.screen.overtime': screenHandler('hr.overtime.list', { search: 'search', range: ['start', 'end'] }),
  'hr.screen.payslips': screenHandler('hr.payslips.list', { search: 'search' }),
  'hr.screen.benefits': screenHandler('hr.benefits.list', { search: 'search' }),
  'hr.screen.loans': screenHandler('hr.loans.list', { search: 'search' }),
  'hr.screen.performance': screenHandler('hr.performance.reviews', { search: 'search' }),
  'hr.screen.training': screenHandler('hr.training.courses', { search: 'search' }),
  'hr.screen.documents': screenHandler('hr.documents.list', { search: 'search' }),
  'hr.screen.dataRequests': screenHandler('hr.dataRequests.list'),
  'hr.payroll.taxbands': callHandler('hrPayroll.statutoryRules.get', noArgs, taxBandsAnswer),
  'hr.myrequests.list': requestsListHandler('hrSelf.me.requests', () => [{ status: 'pending' }], false),
  'hr.myapprovals.list': requestsListHandler('hrSelf.me.approvals', noArgs, true),
} satisfies SomeHandlersOf<typeof HR>
