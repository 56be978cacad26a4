import type { SomeHandlersOf } from '../../../model/handler'
import type { PLATFORM } from '../intents'

export const PLATFORM_QUESTIONS = {} satisfies SomeHandlersOf<typeof PLATFORM>
