import { useEffect, useRef } from 'react'
import { setAudioOutput } from '../../media'
import { useStreamRef } from '../use-stream-ref'

export function ScreenShareView({ stream }: { stream: MediaStream }) {
  const video = useStreamRef(stream)
  return (
    <video
      ref={video}
      data-screen=""
      autoPlay
      muted
      playsInline
      className="mx-auto h-[55vh] min-h-0 max-w-full rounded-xl"
    />
  )
}

interface RemoteAudioProps {
  stream: MediaStream
  speakerId: string | null
  silent: boolean
}

/** Mounted even while silent: Chromium lets an audio graph hear a remote stream only while an element plays it. */
export function RemoteAudio({ stream, speakerId, silent }: RemoteAudioProps) {
  const element = useRef<HTMLAudioElement>(null)
  const [track] = stream.getAudioTracks()
  useEffect(() => {
    if (!track) return
    const audio = element.current!
    // The sound alone: with a video track in its stream, the element would not start before the first frame.
    audio.srcObject = new MediaStream([track])
    return () => void (audio.srcObject = null)
  }, [track])
  useEffect(() => void setAudioOutput(element.current!, speakerId), [speakerId])
  // oxlint-disable-next-line jsx-a11y/media-has-caption -- live speech has no captions
  return <audio ref={element} autoPlay muted={silent} />
}
