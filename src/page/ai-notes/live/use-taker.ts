import { useQuery } from '@tanstack/react-query'
import type { OnDeviceConfig } from '@velto/api-client'
import { ignoreFailure } from '../../log'
import { useNotesAccess } from '../access'
import { speechDeviceQueryKey, useSpeechInfo } from '../queries'
import { OnDeviceTranscriber } from './on-device'
import { detectOnDeviceEngine, onDeviceState, readyServerEngine, transcriptionMode } from './transcription-mode'
import { DEFAULT_CHUNK_SECONDS, useLiveNotesSession } from './use-live-notes-session'

/** A device counts as able only once its recogniser has loaded: on that rests the promise that only text leaves it. */
async function ableDevice(config: OnDeviceConfig) {
  const device = await detectOnDeviceEngine(navigator, typeof WebAssembly === 'object')
  const transcriber =
    device && (await OnDeviceTranscriber(config, device).catch(ignoreFailure('loading the recogniser')))
  return transcriber ? device : null
}

/**
 * What the panel and the call's button share: the right to take notes, how speech is heard, and the session.
 * `onDevice` says when the recogniser is worth loading.
 */
export function useTaker(onDevice: 'preferred' | 'lastResort' | 'notYet') {
  const { door, available, canTake } = useNotesAccess()
  const enabled = available && canTake
  const { data: settings, isLoading } = useSpeechInfo(enabled, door)
  const serverEngine = readyServerEngine(settings)
  const config = onDeviceState(settings) === 'ready' ? settings?.onDevice : null
  const wanted = onDevice === 'preferred' || (onDevice === 'lastResort' && !serverEngine)
  const device = useQuery({
    queryKey: speechDeviceQueryKey(config),
    queryFn: () => (config ? ableDevice(config) : null),
    enabled: enabled && wanted && Boolean(config),
  })
  const choice = transcriptionMode(settings, (wanted && device.data) || null)
  const chunkSeconds = Number(settings?.chunkSeconds) > 0 ? Number(settings?.chunkSeconds) : DEFAULT_CHUNK_SECONDS
  const awaitsDevice = choice.mode === 'none' && device.isLoading
  return {
    enabled,
    settings,
    choice,
    serverEngine,
    chunkSeconds,
    isLoading: isLoading || awaitsDevice,
    isBlocked: settings !== undefined && (!settings.ready || (choice.mode === 'none' && !awaitsDevice)),
    session: useLiveNotesSession(chunkSeconds, door),
    /** The options of a session that follow from the choice. */
    hearing: {
      prepare: config && choice.mode === 'on_device' ? () => OnDeviceTranscriber(config, choice.device) : undefined,
      serverFallback: serverEngine !== undefined,
    },
  }
}

export type Taker = ReturnType<typeof useTaker>
