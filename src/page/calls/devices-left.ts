import { kept } from '../kept/store'
import type { DeviceChoice } from '../media'

/** How the person left a call, by its channel: they return to it without a device check. */
export const devicesLeft = kept<Pick<DeviceChoice, 'muted' | 'cameraOff'>>({ muted: true, cameraOff: true })
