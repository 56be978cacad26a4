/** The keys that the assistant's intents, forms, tools and handlers name. */

import { TOOL_SCHEMAS } from '../../../src/page/assistant/agent/schemas'
import { toolLabelKey } from '../../../src/page/assistant/agent/tools'
import { findIntent, IntentCatalog } from '../../../src/page/assistant/catalog/catalog'
import { INTENT_FORMS } from '../../../src/page/assistant/catalog/forms'
import type { IntentFormField } from '../../../src/page/assistant/model/form'
import { ToolHandlers } from '../../../src/page/assistant/registry'
import { expandKeys } from './keys'

/** Their `explainContent` is their only text. */
const UNTITLED = new Set(['travel.dockets.lockExplain', 'mailbox.email.tasks.explain'])

const ANSWER_KEYS = [...IntentCatalog.map(({ id }) => id), ...Object.keys(ToolHandlers)]
  .filter(id => !UNTITLED.has(id))
  .map(id => findIntent(id)?.answerTemplateKey ?? `ai.answer.${id}`)

const keysOfField = ({ labelKey, timeLabelKey, options = [], lines }: IntentFormField): (string | undefined)[] => [
  labelKey,
  timeLabelKey,
  ...options.map(option => option.labelKey),
  ...(lines?.columns.flatMap(keysOfField) ?? []),
]

const FORM_KEYS = INTENT_FORMS.flatMap(({ screenKey, buttonKey, saveKey, effect, fields }) =>
  fields.flatMap(keysOfField).concat(screenKey, buttonKey, saveKey, effect?.key, effect?.ifTicked?.key),
).filter(key => key !== undefined)

const HANDLER_SOURCES = import.meta.glob<string>(
  ['/src/page/assistant/{areas/*/handlers,model,words}/**/*.ts', '!**/*.test.ts'],
  { eager: true, import: 'default', query: '?raw' },
)

/** Only these beginnings tell a message key from a read key or an intent's id. */
const HANDLER_KEY = /(?<=')(?:ai|firstRun\.step|starter\.pack|whatsapp\.error)\.[\w.]+(?=')/g

const NAMED_BY_HANDLERS = Object.values(HANDLER_SOURCES).flatMap(source => source.match(HANDLER_KEY) ?? [])

const BUILT_BY_HANDLERS = expandKeys([
  'ai.write.contactRole.{customer,vendor}',
  'ai.write.followOutcome.{abandoned,declined,delivered,no_longer_needed}',
  'outreach.consent.{granted,neverAsked,withdrawn}',
  'outreach.import.reason.{contactAmbiguous,contactPrivate,deadDomain,emailInvalid,emailMissing,emailTooLong}',
  'outreach.reason.{bounced,complained,manual,unsubscribed}',
  'travel.suppliers.type.{activity,airline,consolidator,cruise,dmc,guide,hotel,insurance}',
  'travel.suppliers.type.{other,restaurant,shop,site,transfer,visa}',
])

export const ASSISTANT_KEYS: string[] = [
  ...ANSWER_KEYS,
  ...Object.keys(TOOL_SCHEMAS).map(toolLabelKey),
  ...FORM_KEYS,
  ...NAMED_BY_HANDLERS,
  ...BUILT_BY_HANDLERS,
]
