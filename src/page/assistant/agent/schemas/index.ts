import { mapById } from '../../model/define-intents'
import type { ObjectSchema } from '../schema'
import { WRITE_TOOL_SCHEMAS } from './creates'
import { CHARITY_TOOL_SCHEMAS, DUE_LIST_SCHEMA } from './periods'
import { QUERY_MODES, querySchema } from './queries'
import { TRAVEL_TOOL_SCHEMAS } from './travel'

/** The arguments of every agent tool, by intent id. */
export const TOOL_SCHEMAS: Readonly<Record<string, ObjectSchema>> = {
  ...TRAVEL_TOOL_SCHEMAS,
  ...mapById(QUERY_MODES, (_, mode) => querySchema(mode)),
  ...WRITE_TOOL_SCHEMAS,
  ...CHARITY_TOOL_SCHEMAS,
  'tasks.due.list': DUE_LIST_SCHEMA,
  'follow.due.list': DUE_LIST_SCHEMA,
}
