export type Permission = Parameters<NonNullable<Parameters<Electron.Session['setPermissionCheckHandler']>[0]>>[1]

/** What a page asks the host before it calls a guarded API, by the handler that Electron would run. */
export type Question =
  | { handler: 'request'; permission: Permission; mediaTypes?: ('audio' | 'video')[] }
  | { handler: 'check'; permission: Permission }
  | { handler: 'display'; videoRequested: boolean; audioRequested: boolean }

/** A granted screen says whether its sound was granted too. */
export type Verdict = boolean | { audio: boolean }

interface Stored {
  /** As the Permissions API names it. */
  name: string
  permission: Permission
  mediaType?: 'audio' | 'video'
}

/** The permissions whose state Chromium stores for an origin. Each is set to what the host's check handler says. */
export const STORED_PERMISSIONS: Stored[] = [
  { name: 'camera', permission: 'media', mediaType: 'video' },
  { name: 'microphone', permission: 'media', mediaType: 'audio' },
  { name: 'clipboard-read', permission: 'clipboard-read' },
  { name: 'clipboard-write', permission: 'clipboard-sanitized-write' },
  { name: 'background-sync', permission: 'background-sync' },
  { name: 'accelerometer', permission: 'sensors' },
  { name: 'geolocation', permission: 'geolocation' },
  { name: 'idle-detection', permission: 'idle-detection' },
  { name: 'local-fonts', permission: 'local-fonts' },
  { name: 'midi', permission: 'midi' },
  { name: 'notifications', permission: 'notifications' },
  { name: 'persistent-storage', permission: 'persistent-storage' },
  { name: 'screen-wake-lock', permission: 'screen-wake-lock' },
  { name: 'window-management', permission: 'window-management' },
]
