import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT, QUANTITY_SLOT, QUERY_SLOT, RECORD_SLOT, STATUS_SLOT } from '../../../model/slots'
import { HR_LEAVE_EXAMPLES } from '../examples/leave'
import { LEAVE_HELP } from '../help'

export const HR_LEAVE = defineIntents('hr', HR_LEAVE_EXAMPLES, {
  'hr.leave.list': {
    category: 'time',
    kind: 'query_list',
    description: 'List leave requests, for a period or a status. Trigger on "leave requests".',
    permission: 'hr.leave.read',
    navKey: 'leave',
    optionalSlots: [PERIOD_SLOT, STATUS_SLOT],
  },
  'hr.leave.explain': {
    category: 'help',
    kind: 'explain',
    description: 'Explain how to approve a leave request. Answered without the server.',
    permission: 'hr.leave.read',
    navKey: 'leave',
    explainContent: LEAVE_HELP,
  },
  'hr.leave.approve': {
    category: 'time',
    kind: 'action',
    description: 'Approve an employee\'s leave request. Trigger on "approve the leave".',
    permission: 'hr.leave.approve',
    risk: 'write',
    navKey: 'leave',
    requiredSlots: [RECORD_SLOT],
  },
  'hr.leave.halfpay.set': {
    category: 'people',
    kind: 'action',
    description:
      'Set how many reduced-pay days a leave type gets after its full-pay days. Always confirmed. Trigger on "half-pay days".',
    permission: 'hr.settings.update',
    risk: 'sensitive',
    navKey: 'leave',
    requiredSlots: [QUANTITY_SLOT],
    answerTemplateKey: 'ai.answer.hr.leave.halfpaySet',
  },
  'hr.leave.request': {
    category: 'people',
    kind: 'action',
    description:
      'Enter a leave request for an employee (leave type, first and last day, reason) on a card that is saved when approved. Trigger on "book leave for".',
    permission: 'hr.leave.create',
    risk: 'sensitive',
    navKey: 'leave',
  },
  'hr.leave.balance.person': {
    category: 'people',
    kind: 'query_search',
    description: "One named person's remaining leave per type, with full-pay and reduced-pay sick days.",
    permission: 'hr.leave.read',
    navKey: 'leave',
    optionalSlots: [QUERY_SLOT],
    answerTemplateKey: 'ai.answer.hr.leave.balancePerson',
  },
  'hr.leave.whoIsOff': {
    category: 'leave',
    kind: 'query_list',
    description:
      'Who is off on approved leave, naming only the people the asking person may see, and the leave type only where that person may see it.',
    permission: 'hr.self.read',
    navKey: 'my-hr',
  },
  'hr.myleave.request': {
    category: 'people',
    kind: 'action',
    description:
      "Request the person's own leave for the dates given. Always confirmed, with type and dates shown first.",
    permission: 'hr.self.read',
    risk: 'sensitive',
    navKey: 'my-hr',
    requiredSlots: [PERIOD_SLOT],
  },
  'hr.myleave.balance': {
    category: 'people',
    kind: 'summarize',
    description:
      'The person\'s own leave balance per type. Trigger on "my leave balance", "how many days do I have", "my holiday".',
    permission: 'hr.self.read',
    navKey: 'my-hr',
  },
  'hr.myrequests.list': {
    category: 'people',
    kind: 'query_list',
    description:
      'The person\'s own HR requests that are in progress. Trigger on "my requests", "was my leave approved".',
    permission: 'hr.self.read',
    navKey: 'my-hr',
  },
  'hr.myapprovals.approve': {
    category: 'people',
    kind: 'action',
    description:
      'Approve the next HR request awaiting the person. Always confirmed. Requests about money, personal data or resignation stay on the approvals screen.',
    permission: 'hr.self.read',
    risk: 'sensitive',
    navKey: 'my-hr',
  },
  'hr.myapprovals.list': {
    category: 'people',
    kind: 'query_list',
    description: "The HR requests that await the person's decision as manager or approver. Read only.",
    permission: 'hr.self.read',
    navKey: 'my-hr',
  },
})
