import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT } from '../../../model/slots'
import { HR_PAYROLL_EXAMPLES } from '../examples/payroll'

export const HR_PAYROLL = defineIntents('hr', HR_PAYROLL_EXAMPLES, {
  'hr.payroll.run': {
    category: 'pay',
    kind: 'action',
    permission: 'hr.payroll.create',
    risk: 'sensitive',
    navKey: 'payroll',
    optionalSlots: [PERIOD_SLOT],
  },
  'hr.payroll.taxbands': {
    category: 'pay',
    kind: 'query_list',
    permission: 'hr.payroll.read',
    navKey: 'payroll',
  },
  'hr.payroll.offcycle': {
    category: 'pay',
    kind: 'action',
    permission: 'hr.payroll.create',
    risk: 'write',
    navKey: 'payroll',
  },
  'hr.payroll.release': {
    category: 'pay',
    kind: 'action',
    permission: 'hr.payroll.approve',
    risk: 'write',
    navKey: 'payroll',
  },
  'hr.payroll.bankfile': {
    category: 'pay',
    kind: 'action',
    permission: 'hr.payroll.approve',
    risk: 'write',
    navKey: 'payroll',
  },
  'hr.payroll.runs': {
    category: 'pay',
    kind: 'query_list',
    permission: 'hr.payroll.read',
    navKey: 'payroll',
  },
  'hr.payroll.schedules': {
    category: 'pay',
    kind: 'query_list',
    permission: 'hr.payroll.read',
    navKey: 'payroll',
  },
  'hr.payroll.ytdopenings': {
    category: 'pay',
    kind: 'query_list',
    permission: 'hr.payroll.read',
    navKey: 'payroll',
  },
  'hr.payroll.filings': {
    category: 'pay',
    kind: 'query_list',
    permission: 'hr.payroll.read',
    navKey: 'payroll',
  },
  'hr.payroll.yearend': {
    category: 'pay',
    kind: 'query_list',
    permission: 'hr.payroll.read',
    navKey: 'payroll',
  },
  'hr.payroll.leavepay': {
    category: 'pay',
    kind: 'query_list',
    permission: 'hr.payroll.read',
    navKey: 'payroll',
  },
  'hr.payroll.pensions': {
    category: 'pay',
    kind: 'query_list',
    permission: 'hr.payroll.read',
    navKey: 'payroll',
  },
  'hr.payroll.autoprepare': {
    category: 'pay',
    kind: 'query_list',
    permission: 'hr.payroll.read',
    navKey: 'payroll',
  },
})
