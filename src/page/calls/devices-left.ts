import type { DeviceChoice } from '../media'
import { unsent } from '../unsent'

/** How the person left a call, by its channel: they return to it without a device check. */
export const devicesLeft = unsent<Pick<DeviceChoice, 'muted' | 'cameraOff'>>({ muted: true, cameraOff: true })
