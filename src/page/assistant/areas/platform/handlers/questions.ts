/*
 * Answers the questions that one client call can settle. Each entry gives `callHandler` the call's
 * name, a builder for its arguments and a function that turns the result into the answer's params.
 * Most calls take no arguments, and most of the answer functions come from neighbouring modules. A
 * new question of this kind therefore needs a row here and usually an answer function there.
 */
import { type ArgsBuilder, callHandler, noArgs } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { listAnswer } from '../../../model/lists'
import { periodOrToday, slotOf, textSlot } from '../../../model/slot-readers'
import type { PLATFORM } from '../intents'
import {
  apiKeyAnswer,
  auditorsAnswer,
  openedReportAnswer,
  paymentsAnswer,
  reportsAnswer,
  unreadChatsAnswer,
} from './answers'
import {
  exchangeRatesAnswer,
  firstRunGuideAnswer,
  mainCurrencyAnswer,
  setupChecklistAnswer,
  starterGroupsAnswer,
  starterOfferAnswer,
} from './setup-answers'
import { myStorageAnswer } from './storage'

/**
 * The arguments go by position: the text, the start, the end and a fourth that stays blank.
 * `periodOrToday` is called only when the slots hold a `date_range`, so its default day does not
 * narrow a request that named no period.
 */
const reportArgs: ArgsBuilder = (slots, context) => {
  const { from, to } = slotOf(slots, 'date_range') ? periodOrToday(slots, context) : { from: '', to: '' }
  return [textSlot(slots), from, to, '']
}

/**
 * A builder returns the list of arguments, so `[{ unread: true }]` passes one object and
 * `[textSlot(slots)]` one text. `listAnswer()` is called on the spot because it makes the answer
 * function, whereas the others are passed as they are.
 */
export const PLATFORM_QUESTIONS = {
  'platform.payments.recent': callHandler('onlinePayments.payments', noArgs, paymentsAnswer),
  'platform.whatsapp.unread': callHandler('whatsapp.inbox.list', () => [{ unread: true }], unreadChatsAnswer),
  'platform.apiKeys.describe': callHandler('apiKeys.describe', slots => [textSlot(slots)], apiKeyAnswer),
  'platform.auditors.list': callHandler('tenants.auditors', noArgs, auditorsAnswer),
  'platform.reports.list': callHandler('reports.available', () => [''], reportsAnswer),
  'platform.reports.open': callHandler('reports.open', reportArgs, openedReportAnswer),
  'platform.setup.checklist': callHandler('companySetup.setup.read', noArgs, setupChecklistAnswer),
  'platform.mainCurrency.canChange': callHandler('tenants.mainCurrency', noArgs, mainCurrencyAnswer),
  'platform.currencies.freshness': callHandler('tenants.currencies', noArgs, exchangeRatesAnswer),
  'platform.starterGroups.list': callHandler('tenants.departments', noArgs, starterGroupsAnswer),
  'platform.migration.connections': callHandler('migration.connections.list', noArgs, listAnswer()),
  'platform.firstRun.guide': callHandler('firstRun.guide.read', noArgs, firstRunGuideAnswer),
  'platform.starter.offered': callHandler('firstRun.starter.list', noArgs, starterOfferAnswer),
  'platform.storage.mine': callHandler('userStorage.mine', noArgs, myStorageAnswer),
} satisfies SomeHandlersOf<typeof PLATFORM>
