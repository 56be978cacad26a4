import type { SomeHandlersOf } from '../../../model/handler'
import type { PROJECTS } from '../intents'

export const PROJECTS_QUESTIONS = {} satisfies SomeHandlersOf<typeof PROJECTS>
