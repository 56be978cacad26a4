import type { CallKind } from '@velto/api-client'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useIsLooking } from '../../desktop/visibility'
import { ignoreFailure } from '../../log'
import {
  type DeviceChoice,
  levelOf,
  NO_EFFECT,
  openDevices,
  openingProblem,
  parseEffect,
  stopTracks,
} from '../../media'
import { EffectControl } from '../effects/effect-control'
import type { EffectProblem } from '../effects/pipeline'
import { listenTo } from '../listen'

const LEVEL_TICK_MS = 100

export type DeviceProblem = 'unsupported' | 'refused' | 'none'

interface Preview {
  stream: MediaStream | null
  problem: DeviceProblem | null
  /** The chosen devices are still being opened. The stream is that of the choice before. */
  opening: boolean
  devices: MediaDeviceInfo[]
}

const problemOf = (error: string | null): DeviceProblem | null =>
  error === null ? null : openingProblem(error) === 'denied' ? 'refused' : 'none'

/** Keeps the chosen devices open while the window is. They are listed after each opening, because only then do they have labels. */
export function usePreview(
  kind: CallKind,
  { cameraId, micId, cameraOff, noAudio }: DeviceChoice,
  onListed: (devices: MediaDeviceInfo[]) => void,
): Preview {
  const supported = 'mediaDevices' in navigator
  const isLooking = useIsLooking()
  const wanted = JSON.stringify([kind, cameraId, micId, cameraOff, noAudio])
  const [opened, setOpened] = useState({
    wanted: '',
    stream: null as MediaStream | null,
    problem: supported ? null : ('unsupported' as DeviceProblem | null),
  })
  const [devices, setDevices] = useState<MediaDeviceInfo[]>([])
  const tellListed = useEffectEvent(onListed)

  useEffect(() => {
    if (!supported || !isLooking) return
    let current = true
    let held: MediaStream | null = null
    void (async () => {
      const { stream, error } = await openDevices({ cameraId, micId, cameraOff, noAudio }, kind)
      if (!current) return stopTracks(stream)
      held = stream
      setOpened({ wanted, stream, problem: problemOf(error) })
      const listed = await navigator.mediaDevices.enumerateDevices().catch(ignoreFailure('listing the devices'))
      if (!current || !listed) return
      setDevices(listed.filter(({ deviceId }) => deviceId))
      tellListed(listed)
    })()
    return () => {
      current = false
      stopTracks(held)
    }
  }, [supported, isLooking, wanted, kind, cameraId, micId, cameraOff, noAudio])

  return { ...opened, opening: supported && opened.wanted !== wanted, devices }
}

/** Runs the chosen effect on the preview's camera. */
export function usePreviewEffect(
  camera: MediaStreamTrack | undefined,
  effect: string,
  owner: string,
  onFailure: (problem: EffectProblem) => void,
): { processed: MediaStream | null; busy: boolean } {
  const control = useRef<EffectControl | null>(null)
  const [state, setState] = useState({ processed: null as MediaStream | null, busy: false })
  const fail = useEffectEvent(onFailure)

  useEffect(() => {
    const made: EffectControl = new EffectControl({
      owner,
      camera: () => camera,
      onChange: () => setState({ processed: made.processed, busy: made.busy }),
      onFailure: () => fail(made.problem ?? 'unavailable'),
    })
    control.current = made
    return () => void made.setEffect(NO_EFFECT)
  }, [camera, owner])

  useEffect(() => void control.current?.setEffect(parseEffect(effect)), [camera, owner, effect])
  return state
}

/** How loud the microphone is, from 0 to 1. */
export function useLevel(microphone: MediaStreamTrack | undefined): number {
  const [level, setLevel] = useState(0)
  useEffect(
    () =>
      microphone &&
      listenTo(new Map([['own', microphone]]), LEVEL_TICK_MS, heard =>
        heard.forEach(samples => setLevel(levelOf(samples))),
      ),
    [microphone],
  )
  return microphone ? level : 0
}
