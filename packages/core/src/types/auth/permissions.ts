import { PROTECTED_PERMISSIONS, PROTECTED_PLATFORM_PERMISSIONS } from './grant-only'

/** App segments that a wildcard never reaches: a grant has to spell them. */
export const PROTECTED_NAMESPACES: readonly string[] = ['platform']

export function permissionKey(app: string, resource: string, action: string): string {
  return `${app}.${resource}.${action}`
}

/**
 * Whether one grant confers a permission. Both are `app.resource.action`; a grant may put `*` in any segment, and
 * `*!hr,hotel` as its app for every app but those. `required` may be a pattern too: the grant then has to cover all of
 * it.
 */
export function permissionMatches(grant: string, required: string): boolean {
  const granted = grant.split('.')
  const wanted = required.split('.')
  if (granted.length !== 3 || wanted.length !== 3) return false
  const [grantedApp = '', ...grantedRest] = granted
  const [wantedApp = '', ...wantedRest] = wanted
  return (
    coversApp(grantedApp, wantedApp) &&
    grantedRest.every((segment, i) => segment === '*' || segment === wantedRest[i]) &&
    (grant === required || !isGrantOnly(required))
  )
}

/** `grants` is the list as the server sent it: an entry that is not a string confers nothing. */
export function hasPermission(grants: readonly unknown[], required: string): boolean {
  return grants.some(grant => typeof grant === 'string' && permissionMatches(grant, required))
}

function isGrantOnly(permission: string): boolean {
  return PROTECTED_PERMISSIONS.includes(permission) || PROTECTED_PLATFORM_PERMISSIONS.includes(permission)
}

function coversApp(granted: string, wanted: string): boolean {
  const excludes = granted.startsWith('*!')
  if (granted !== '*' && !excludes) return granted === wanted
  if (PROTECTED_NAMESPACES.includes(wanted)) return false
  if (!excludes) return true

  const excluded = excludedApps(granted)
  // An exclusion without apps is a slip of whoever wrote the role, not a grant of everything.
  if (excluded.length === 0 || wanted === '*') return false
  if (!wanted.startsWith('*!')) return !excluded.includes(wanted)
  const alsoExcluded = excludedApps(wanted)
  return excluded.every(app => alsoExcluded.includes(app))
}

function excludedApps(segment: string): string[] {
  return segment.slice(2).split(',').filter(Boolean)
}
