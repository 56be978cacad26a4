import { newCanvas } from '../effects/canvas'

const SIZE = { w: 32, h: 18 }
const FRAME_MS = 200

/** A picture of nothing, sent again and again because a single one could get lost. It ends with its track. */
export function openBlack(): MediaStreamTrack {
  const context = newCanvas(SIZE)
  const [track] = context.canvas.captureStream().getVideoTracks() as [MediaStreamTrack]
  const timer = setInterval(() => {
    if (track.readyState === 'ended') clearInterval(timer)
    else context.fillRect(0, 0, SIZE.w, SIZE.h)
  }, FRAME_MS)
  return track
}
