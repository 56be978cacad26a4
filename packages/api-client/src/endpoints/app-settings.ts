import type { Transport } from '../request'
import { verbs } from './verbs'

/** Settings sections name their own paths; only a path on this API may be called with the person's token. */
function checkSettingsPath(path: string): string {
  if (path.startsWith('/') && !path.startsWith('//')) return path
  throw new Error(
    `Refusing to call a settings path that is not same-origin: ${JSON.stringify(path)}. ` +
      'A section descriptor must carry a leading-slash path on this API.',
  )
}

export function appSettingsEndpoints(transport: Transport) {
  const { get, put, patch } = verbs(transport)
  return {
    sections: () => get('/platform/settings-sections'),
    checklist: () => get('/platform/settings-checklist'),
    values: (path: string) => get(checkSettingsPath(path)),
    options: (path: string) => get(checkSettingsPath(path)),
    patch: (path: string, changes: object) => patch(checkSettingsPath(path), changes),
    put: (path: string, values: object) => put(checkSettingsPath(path), values),
  }
}
