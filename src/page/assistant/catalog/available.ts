/*
 * Narrows a list of intents to those a person may be offered, judged by permissions, enabled apps,
 * connected services and the risk settings. The conditions are joined with "and", so passing one
 * never makes up for failing another.
 */
import { hasPermission } from '@velto/core'
import type { Intent } from '../model/intent'

export interface IntentAccess {
  readonly permissions: readonly string[]
  readonly enabledApps: readonly string[]
  /** The outside services that are connected, such as "whatsapp". */
  readonly connections?: readonly string[]
  readonly config: { readonly allowWrites: boolean; readonly allowSensitive: boolean }
}

function isAvailable(intent: Intent, { permissions, enabledApps, connections = [], config }: IntentAccess): boolean {
  const { app, risk, ownSeat, permission, anyOfPermissions = [], alsoRequires = [], needsConnection = [] } = intent
  const holds = (required: string) => hasPermission(permissions, required)
  // Platform intents need no enabled app. An own-seat intent skips the main permission but must be
  // of risk 'read'; otherwise one of permission and anyOfPermissions is enough, while alsoRequires
  // must hold in full.
  return (
    (app === 'platform' || enabledApps.includes(app)) &&
    (ownSeat ? risk === 'read' : [permission, ...anyOfPermissions].some(holds)) &&
    alsoRequires.every(holds) &&
    needsConnection.every(name => connections.includes(name)) &&
    { read: true, write: config.allowWrites, sensitive: config.allowSensitive }[risk]
  )
}

/** Those of the intents that this person may be offered, in the given order. */
export const availableIntents = (intents: readonly Intent[], access: IntentAccess): Intent[] =>
  intents.filter(intent => isAvailable(intent, access))
