/*
 * Reads the property context, reads and patches the hotel settings, and lists or declares key
 * encoders. The settings exist once, so no id is involved.
 */
import type { Transport } from '../../request'
import { verbs } from '../verbs'

export function hotelSettingsEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  return {
    propertyContext: {
      get: () => get('/hotel/property-context'),
    },
    settings: {
      get: () => get('/hotel/settings'),
      // Sent as a PATCH, so the object is meant to hold changes, not the full settings.
      update: (changes: object) => patch('/hotel/settings', changes),
      keyEncoders: {
        list: () => get('/hotel/settings/key-encoders'),
        declare: (body: object) => post('/hotel/settings/key-encoders', body),
      },
    },
  }
}
