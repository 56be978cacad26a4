import { callHandler, noArgs } from '../../../../model/builders'
import type { SomeHandlersOf } from '../../../../model/handler'
import { periodKeyOf, salesPeriods } from '../../../../words/periods'
import type { PLATFORM } from '../../intents'
import { comingAnswer, comingAppOf } from './coming'
import { aboutCustomer } from './customer'
import { owedAnswer, payableAnswer } from './owed'
import { PAYMENT_REMINDER_PLAN } from './payment-reminder'
import { salesAnswer } from './sales'
import { weekAnswer } from './week'

/** Each reads one summary that the server builds over all the apps that the person may see. */
export const CROSS_APP_HANDLERS = {
  'platform.across.week': callHandler('aiAcross.week', noArgs, weekAnswer),
  'platform.across.owed': callHandler('aiAcross.owed', noArgs, owedAnswer),
  'platform.across.payable': callHandler('aiAcross.payable', noArgs, payableAnswer),
  'platform.across.sales': callHandler(
    'aiAcross.sales',
    (slots, context) => salesPeriods(slots, context?.sentence, context?.now ?? new Date()),
    salesAnswer,
  ),
  'platform.across.coming': callHandler(
    'aiAcross.coming',
    (slots, context) => [periodKeyOf(slots), comingAppOf(context?.sentence)],
    comingAnswer,
  ),
  'platform.across.customer': aboutCustomer,
  'platform.across.remind': PAYMENT_REMINDER_PLAN,
} satisfies SomeHandlersOf<typeof PLATFORM>
