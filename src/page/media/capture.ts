import type { DeviceChoice } from './device-choice'

const exactly = (id: string | null) => (id ? { deviceId: { exact: id } } : {})

const cameraConstraints = (cameraId: string | null): MediaTrackConstraints => ({
  width: { ideal: 640 },
  height: { ideal: 360 },
  frameRate: { ideal: 15, max: 15 },
  ...exactly(cameraId),
})

export type CaptureChoice = Pick<DeviceChoice, 'cameraId' | 'micId' | 'cameraOff' | 'noAudio'>

export const mediaConstraints = (choice: CaptureChoice, kind: 'audio' | 'video'): MediaStreamConstraints => ({
  audio: !choice.noAudio && { echoCancellation: true, noiseSuppression: true, ...exactly(choice.micId) },
  video: kind === 'video' && !choice.cameraOff && cameraConstraints(choice.cameraId),
})

const wantsMedia = ({ audio, video }: MediaStreamConstraints): boolean => Boolean(audio || video)

export interface Capture {
  /** What could be opened: all that was asked for, a part of it, or nothing. */
  stream: MediaStream | null
  /** The name of the error, when less came than was asked for. */
  error: string | null
  /** A chosen device is gone, and the system's defaults were taken. */
  usedDefaults: boolean
}

/** Why a camera or a microphone did not open, by the error's name, also as older browsers spell it. */
export function openingProblem(errorName: string | null | undefined): 'denied' | 'missing' | 'failed' {
  switch (errorName) {
    case 'NotAllowedError':
    case 'PermissionDeniedError':
    case 'SecurityError':
      return 'denied'
    case 'NotFoundError':
    case 'DevicesNotFoundError':
    case 'OverconstrainedError':
      return 'missing'
    default:
      return 'failed'
  }
}

async function request(constraints: MediaStreamConstraints): Promise<Omit<Capture, 'usedDefaults'>> {
  if (!wantsMedia(constraints)) return { stream: null, error: null }
  try {
    return { stream: await navigator.mediaDevices.getUserMedia(constraints), error: null }
  } catch (error) {
    return { stream: null, error: (error as Partial<Error> | null)?.name || 'NotAllowedError' }
  }
}

/** Opens the chosen camera and microphone, or as much of them as can be had. Never rejects. */
export async function openDevices(choice: CaptureChoice, kind: 'audio' | 'video'): Promise<Capture> {
  const chosen = mediaConstraints(choice, kind)
  const first = await request(chosen)
  const usedDefaults = openingProblem(first.error) === 'missing'
  const wanted = usedDefaults ? mediaConstraints({ ...choice, cameraId: null, micId: null }, kind) : chosen
  const { stream, error } = usedDefaults ? await request(wanted) : first
  if (!error || !wanted.audio || !wanted.video) return { stream, error, usedDefaults: usedDefaults && !error }

  // One missing or busy device fails the joint request, and must not cost the other.
  for (const alone of [
    { audio: chosen.audio },
    { video: chosen.video },
    { audio: wanted.audio },
    { video: wanted.video },
  ]) {
    const part = await request(alone)
    if (part.stream) return { stream: part.stream, error, usedDefaults: false }
  }
  return { stream: null, error, usedDefaults: false }
}

export function stopTracks(stream: MediaStream | null | undefined): void {
  for (const track of stream?.getTracks() ?? []) track.stop()
}
