import type { AppKey } from '../types/auth/apps'

type AppPermission = `${AppKey}.${string}.${string}`

/** One screen in an app's menu. Its label is the message `nav.<app key>.<navKey>`. */
export interface NavEntry {
  /** The last segment of the screen's path. */
  readonly navKey: string
  readonly icon: string
  readonly permission: AppPermission
  readonly group: string
  /** Where the app opens; a person who may not see it lands on the first entry they may. */
  readonly home?: true
  /** A primary tab of the mobile app. */
  readonly mobile?: true
  /** The screen is still to come. */
  readonly built?: false
  /** Opens the entry in place of `permission`. */
  readonly alsoOpensWith?: AppPermission
  /** Shown only to companies that have this app as well. */
  readonly requiresApp?: AppKey
  /** Needed besides `permission`. */
  readonly alsoRequires?: AppPermission
  /** Leads to a screen of another app. */
  readonly door?: true
}

export interface AppRecord {
  readonly key: AppKey
  /** The app's segment in paths. */
  readonly slug: string
  readonly accent: string
  readonly icon: string
  /** In menu order, which also decides where a person lands. */
  readonly nav: readonly NavEntry[]
}
