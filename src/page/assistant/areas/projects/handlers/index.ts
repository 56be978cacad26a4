/*
 * Joins the handlers of the projects area into one map keyed by intent id.
 */
import { FORM } from '../../../model/builders'
import type { HandlersOf } from '../../../model/handler'
import type { PROJECTS } from '../intents'
import { beneficiaries } from './beneficiaries'
import { PROJECTS_QUESTIONS } from './questions'
import { PROJECT_VIEWS } from './record-views'

/**
 * `satisfies` checks the map against the intents while keeping its exact type.
 */
export const PROJECTS_HANDLERS = {
  ...PROJECTS_QUESTIONS,
  ...PROJECT_VIEWS,
  'projects.beneficiaries.list': beneficiaries,
  'projects.projects.create': FORM,
} satisfies HandlersOf<typeof PROJECTS>
