import type { Size } from './rules'

/** A canvas outside the document, as its drawing context. */
export function newCanvas({ w, h }: Size, settings?: CanvasRenderingContext2DSettings): CanvasRenderingContext2D {
  const context = Object.assign(document.createElement('canvas'), { width: w, height: h }).getContext('2d', settings)
  if (!context) throw new Error('unavailable')
  context.imageSmoothingQuality = 'high'
  return context
}
