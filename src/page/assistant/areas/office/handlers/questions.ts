/*
 * Connects the three office questions to their API calls.
 */
import { callHandler, listHandler, noArgs } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { textSlot } from '../../../model/slot-readers'
import type { OFFICE } from '../intents'
import { storageAnswer } from './answers'

/**
 * File search passes the text slot as the call's single argument, which is why it is wrapped in an
 * array; the intent requires that slot. The other two take no arguments.
 */
export const OFFICE_QUESTIONS = {
  'office.files.search': listHandler('office.searchFiles', slots => [textSlot(slots)]),
  'office.files.recent': listHandler('office.recent', noArgs),
  'office.storage.summary': callHandler('office.spaces', noArgs, storageAnswer),
} satisfies SomeHandlersOf<typeof OFFICE>
