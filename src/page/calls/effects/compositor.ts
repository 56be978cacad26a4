import type { Picture, ResolvedBackground } from './backgrounds'
import { newCanvas } from './canvas'
import { type Size, smoothMask, watermarkBox } from './rules'
import { MASK_SIZE, type Segmenter } from './segmenter'

const WATERMARK_OPACITY = 0.35

export interface Compositor {
  canvas: HTMLCanvasElement
  /** Draws the person of the video's current frame before the background. Without a mask, the last picture stays. */
  draw(video: HTMLVideoElement, background: ResolvedBackground): void
}

export function createCompositor(frame: Size, segment: Segmenter): Compositor {
  const { w, h } = frame
  const input = newCanvas(MASK_SIZE, { willReadFrequently: true })
  input.imageSmoothingQuality = 'low'
  const mask = newCanvas(MASK_SIZE)
  const maskImage = mask.createImageData(MASK_SIZE.w, MASK_SIZE.h)
  const feathered = newCanvas(frame)
  feathered.globalCompositeOperation = 'copy'
  feathered.filter = `blur(${Math.max(1.5, w / 256)}px)`
  const person = newCanvas(frame)
  const output = newCanvas(frame)
  let previous: Float32Array | null = null

  function drawBlurred(picture: HTMLCanvasElement) {
    const radius = Math.max(8, w / 40)
    output.save()
    output.imageSmoothingQuality = 'low'
    output.filter = `blur(${radius}px)`
    // Enlarged, so that the blur's soft edge lies outside the frame.
    output.drawImage(picture, -2 * radius, -2 * radius, w + 4 * radius, h + 4 * radius)
    output.restore()
  }

  function drawPicture(picture: Picture, mark: Picture | null) {
    const scale = Math.max(w / picture.w, h / picture.h)
    const cover = { w: picture.w * scale, h: picture.h * scale }
    output.drawImage(picture.image, (w - cover.w) / 2, (h - cover.h) / 2, cover.w, cover.h)
    if (!mark) return
    const box = watermarkBox(frame, mark)
    output.globalAlpha = WATERMARK_OPACITY
    output.drawImage(mark.image, box.x, box.y, box.w, box.h)
    output.globalAlpha = 1
  }

  function draw(video: HTMLVideoElement, background: ResolvedBackground) {
    input.drawImage(video, 0, 0, MASK_SIZE.w, MASK_SIZE.h)
    const found = segment(input.canvas)
    if (found?.length !== MASK_SIZE.w * MASK_SIZE.h) return
    smoothMask(found, previous, maskImage.data)
    previous = found
    mask.putImageData(maskImage, 0, 0)
    feathered.drawImage(mask.canvas, 0, 0, w, h)

    person.globalCompositeOperation = 'copy'
    person.drawImage(video, 0, 0, w, h)
    // Blurring the video itself takes twice as long, since it converts the frame once more.
    if (background.kind === 'blur') drawBlurred(person.canvas)
    else drawPicture(background, background.mark)
    person.globalCompositeOperation = 'destination-in'
    person.drawImage(feathered.canvas, 0, 0)
    output.drawImage(person.canvas, 0, 0)
  }

  return { canvas: output.canvas, draw }
}
