import { FORM } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { PROJECTS } from '../intents'
import { PROJECTS_QUESTIONS } from './questions'

export const PROJECTS_HANDLERS = {
  ...PROJECTS_QUESTIONS,
  'projects.projects.create': FORM,
} satisfies SomeHandlersOf<typeof PROJECTS>
