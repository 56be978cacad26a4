import { useEffect, useRef } from 'react'
import { CallNotesSlot } from '../../ai-notes/mounts'
import { PartBoundary } from '../../kit'
import { CallAudioMix, canMixAudio } from '../../media'
import type { RunningCall } from '../engine/connect'
import { DOCK_BUTTON } from './dock'

/** The notes button, and the mix of everybody's sound that exists for as long as it records. */
export function CallNotes({ call: { callId, view }, title }: { call: RunningCall; title: string }) {
  const mix = useRef<CallAudioMix | null>(null)
  const feed = () => mix.current?.update(view.local, view.streams.values())

  // After every render: a stream gains its audio track without becoming another object.
  useEffect(feed)
  useEffect(() => () => close(mix), [])

  function openStream() {
    if (!canMixAudio()) return null
    mix.current ??= new CallAudioMix()
    feed()
    return mix.current.stream
  }

  return (
    // A fault of the notes must not hang up the call.
    <PartBoundary>
      <CallNotesSlot
        callId={callId}
        subject={title}
        openStream={openStream}
        onListening={listening => {
          if (!listening) close(mix)
        }}
        className={DOCK_BUTTON}
      />
    </PartBoundary>
  )
}

function close(mix: { current: CallAudioMix | null }): void {
  mix.current?.close()
  mix.current = null
}
