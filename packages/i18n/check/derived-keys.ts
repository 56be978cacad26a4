import { IntentCatalog } from '../../../src/page/assistant/catalog/catalog'
import { APP_LIST, COUNTRY_LIST, INTEGRATION_LIST, PROTECTED_PLATFORM_PERMISSIONS, SYSTEM_ROLES } from '../../core/src'
import { ASSISTANT_KEYS } from './assistant-keys'
import { expandKeys } from './keys'
import { SERVER_PERMISSIONS } from './listed-keys'

/** Keys that data names. They are read from that data, so that a new row without its texts fails the check. */

const PERMISSION_CODES = [
  ...APP_LIST.flatMap(({ nav }) => nav).flatMap(entry => [entry.permission, entry.alsoOpensWith, entry.alsoRequires]),
  ...IntentCatalog.flatMap(({ permission, anyOfPermissions = [] }) => anyOfPermissions.concat(permission)),
  ...Object.values(SYSTEM_ROLES).flatMap(({ permissions }) => permissions),
  ...PROTECTED_PLATFORM_PERMISSIONS,
  ...SERVER_PERMISSIONS,
].filter(code => code && !code.includes('*'))

/** A screen may show these at any moment: they belong to the first chunk. A refusal is worded once, when it comes. */
export const DERIVED_SHOWN_KEYS: string[] = PERMISSION_CODES.map(code => `company.permissions.label.${code}`)

const APP_KEYS = expandKeys(APP_LIST.map(({ key }) => `app.${key}.{summary,description}`))

const NAV_KEYS = APP_LIST.flatMap(({ key, nav }) =>
  nav.flatMap(({ navKey, group }) => [`nav.${key}.${navKey}`, `nav.group.${group}`]),
)

const INTEGRATION_KEYS = expandKeys(
  INTEGRATION_LIST.flatMap(({ key, category, capabilityKeys }) => [
    `integration.${key}.{name,summary,description}`,
    `integration.category.${category}`,
    `integration.capability.{${capabilityKeys.join(',')}}`,
  ]),
)

const COUNTRY_KEYS = COUNTRY_LIST.map(({ code }) => `country.${code}`)

/** These may lie in either chunk. */
export const DERIVED_CARRIED_KEYS: string[] = [
  ...APP_KEYS,
  ...NAV_KEYS,
  ...INTEGRATION_KEYS,
  ...COUNTRY_KEYS,
  ...ASSISTANT_KEYS,
]
