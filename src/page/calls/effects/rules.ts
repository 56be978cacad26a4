export interface Size {
  w: number
  h: number
}

export const FRAME_TIMES_KEPT = 60

const FEWEST_JUDGED = 20
const WARM_UP_FRAMES = 3
const SLOW_FRAME_MS = 100

/** Whether frames that took these times, oldest first, are too slow for a call. */
export function isSlowEffect(times: readonly number[]): boolean {
  if (times.length < FEWEST_JUDGED) return false
  const judged = times.slice(WARM_UP_FRAMES)
  return judged.reduce((sum, time) => sum + time, 0) / judged.length > SLOW_FRAME_MS
}

/** In the top right corner of a frame. */
export function watermarkBox(frame: Size, mark: Size): Size & { x: number; y: number } {
  const w = Math.round(frame.w * 0.16)
  const h = Math.round((w * mark.h) / Math.max(1, mark.w))
  const inset = Math.round(Math.min(frame.w, frame.h) * 0.04) + Math.round(h * 0.22)
  return { x: frame.w - inset - w, y: inset, w, h }
}

/** Scaled down to fit, never up. */
export function fitWithin({ w, h }: Size, most: Size): Size {
  const factor = Math.min(1, most.w / w, most.h / h)
  return { w: Math.max(1, Math.round(w * factor)), h: Math.max(1, Math.round(h * factor)) }
}

const PREVIOUS_MASK_WEIGHT = 0.45
const TRANSPARENT_UP_TO = 0.35
const OPAQUE_FROM = 0.65

/** Blends `previous` into `mask` against flicker, and writes the result into the alpha values of `pixels`. */
export function smoothMask(mask: Float32Array, previous: Float32Array | null, pixels: Uint8ClampedArray): void {
  for (let at = 0; at < mask.length; at++) {
    if (previous) mask[at] = previous[at]! * PREVIOUS_MASK_WEIGHT + mask[at]! * (1 - PREVIOUS_MASK_WEIGHT)
    pixels[at * 4 + 3] = ((mask[at]! - TRANSPARENT_UP_TO) / (OPAQUE_FROM - TRANSPARENT_UP_TO)) * 255
  }
}
