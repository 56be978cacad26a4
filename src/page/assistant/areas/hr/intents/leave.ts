import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUANTITY_SLOT, QUERY_SLOT, RECORD_SLOT, STATUS_SLOT } from '../../../model/slots'
import { HR_LEAVE_EXAMPLES } from '../examples/leave'

export const HR_LEAVE = defineIntents('hr', HR_LEAVE_EXAMPLES, {
  'hr.leave.list': {
    category: 'time',
    kind: 'query_list',
    permission: 'hr.leave.read',
    navKey: 'leave',
    optionalSlots: [PERIOD_SLOT, STATUS_SLOT],
  },
  'hr.leave.explain': {
    category: 'help',
    kind: 'explain',
    permission: 'hr.leave.read',
    navKey: 'leave',
  },
  'hr.leave.approve': {
    category: 'time',
    kind: 'action',
    permission: 'hr.leave.approve',
    risk: 'write',
    navKey: 'leave',
    requiredSlots: [RECORD_SLOT],
  },
  'hr.leave.halfpay.set': {
    category: 'people',
    kind: 'action',
    permission: 'hr.settings.update',
    risk: 'sensitive',
    navKey: 'leave',
    requiredSlots: [QUANTITY_SLOT],
    answerTemplateKey: 'ai.answer.hr.leave.halfpaySet',
  },
  'hr.leave.request': {
    category: 'people',
    kind: 'action',
    permission: 'hr.leave.create',
    risk: 'sensitive',
    navKey: 'leave',
  },
  'hr.leave.balance.person': {
    category: 'people',
    kind: 'query_search',
    permission: 'hr.leave.read',
    navKey: 'leave',
    optionalSlots: [QUERY_SLOT],
    answerTemplateKey: 'ai.answer.hr.leave.balancePerson',
  },
  'hr.leave.whoIsOff': {
    category: 'leave',
    kind: 'query_list',
    permission: 'hr.self.read',
    navKey: 'my-hr',
  },
  'hr.myleave.request': {
    category: 'people',
    kind: 'action',
    permission: 'hr.self.read',
    risk: 'sensitive',
    navKey: 'my-hr',
    requiredSlots: [PERIOD_SLOT],
  },
  'hr.myleave.balance': {
    category: 'people',
    kind: 'summarize',
    permission: 'hr.self.read',
    navKey: 'my-hr',
  },
  'hr.myrequests.list': {
    category: 'people',
    kind: 'query_list',
    permission: 'hr.self.read',
    navKey: 'my-hr',
  },
  'hr.myapprovals.approve': {
    category: 'people',
    kind: 'action',
    permission: 'hr.self.read',
    risk: 'sensitive',
    navKey: 'my-hr',
  },
  'hr.myapprovals.list': {
    category: 'people',
    kind: 'query_list',
    permission: 'hr.self.read',
    navKey: 'my-hr',
  },
})
