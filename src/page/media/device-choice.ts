import { ignoreFailure } from '../log'
import { effectText, parseEffect } from './effect-choice'

/** What a person joins a call with. An id of null is the system's default device. */
export interface DeviceChoice {
  cameraId: string | null
  micId: string | null
  speakerId: string | null
  muted: boolean
  cameraOff: boolean
  /** No microphone is opened, and the others are not heard. */
  noAudio: boolean
  /** The background effect, as `effectText` writes it. */
  effect: string
}

export const DEFAULT_DEVICE_CHOICE: DeviceChoice = {
  cameraId: null,
  micId: null,
  speakerId: null,
  muted: false,
  cameraOff: false,
  noAudio: false,
  effect: 'none',
}

const MAX_DEVICE_ID_LENGTH = 512

const deviceChoiceKey = (personKey: string) => `velto.parlo.callDevices.${personKey || 'guest'}`

const deviceId = (value: unknown) =>
  typeof value === 'string' && value && value.length <= MAX_DEVICE_ID_LENGTH ? value : null

export function readDeviceChoice(personKey: string): DeviceChoice {
  try {
    const stored = JSON.parse(localStorage.getItem(deviceChoiceKey(personKey)) ?? '{}') as Record<string, unknown>
    return {
      cameraId: deviceId(stored.cameraId),
      micId: deviceId(stored.micId),
      speakerId: deviceId(stored.speakerId),
      muted: stored.muted === true,
      cameraOff: stored.cameraOff === true,
      noAudio: stored.noAudio === true,
      effect: effectText(parseEffect(stored.effect)),
    }
  } catch {
    return DEFAULT_DEVICE_CHOICE
  }
}

export function saveDeviceChoice(personKey: string, choice: DeviceChoice): void {
  try {
    localStorage.setItem(deviceChoiceKey(personKey), JSON.stringify(choice))
  } catch (error) {
    ignoreFailure('saving the choice of devices')(error)
  }
}

/** The id while that device is still there, else null. */
export const keepKnownDevice = (devices: MediaDeviceInfo[], kind: MediaDeviceKind, id: string | null): string | null =>
  devices.some(device => device.kind === kind && device.deviceId === id) ? id : null
