import { FORM } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { PROJECTS } from '../intents'
import { PROJECTS_QUESTIONS } from './questions'
import { PROJECT_VIEWS } from './record-views'

export const PROJECTS_HANDLERS = {
  ...PROJECTS_QUESTIONS,
  ...PROJECT_VIEWS,
  'projects.projects.create': FORM,
} satisfies SomeHandlersOf<typeof PROJECTS>
