import type { SpeechEngine, SpeechSettings } from '@velto/api-client'
import { ignoreFailure } from '../../log'
import type { ENGINE_NONE_LABELS } from '../vocabulary'

export type SpeechDevice = 'webgpu' | 'wasm'

export type TranscriptionChoice =
  | { mode: 'on_device'; device: SpeechDevice }
  | { mode: 'server' }
  | { mode: 'none'; reason: keyof typeof ENGINE_NONE_LABELS }

/** What `navigator` tells of the machine. */
export interface DeviceDescription {
  deviceMemory?: number
  gpu?: { requestAdapter?: () => Promise<unknown> }
}

const MIN_WASM_MEMORY_GB = 4

export async function detectOnDeviceEngine(
  device: DeviceDescription | undefined,
  hasWasm: boolean,
): Promise<SpeechDevice | null> {
  if (!device) return null
  if (await device.gpu?.requestAdapter?.().catch(ignoreFailure('asking for a graphics adapter'))) return 'webgpu'
  return hasWasm && (device.deviceMemory ?? Infinity) >= MIN_WASM_MEMORY_GB ? 'wasm' : null
}

export const readyServerEngine = (settings: SpeechSettings | undefined): SpeechEngine | undefined =>
  settings?.engines.find(({ key, state }) => key !== 'on_device' && state === 'ready')?.key

export const onDeviceState = (settings: SpeechSettings | undefined): string | undefined =>
  settings?.engines.find(({ key }) => key === 'on_device')?.state

/** Where speech is heard. The device wins over the server, because then only words travel. */
export function transcriptionMode(
  settings: SpeechSettings | undefined,
  device: SpeechDevice | null,
): TranscriptionChoice {
  const state = onDeviceState(settings)
  const onDeviceReady = state === 'ready' && Boolean(settings?.onDevice)
  if (onDeviceReady && device) return { mode: 'on_device', device }
  if (readyServerEngine(settings) || settings?.speech === 'ready') return { mode: 'server' }
  if (onDeviceReady) return { mode: 'none', reason: 'device' }
  return { mode: 'none', reason: state === undefined ? 'no_engine' : 'model_missing' }
}
