import { CALL_EFFECTS_BASE } from './backgrounds'
import type { Size } from './rules'

export const MASK_SIZE: Size = { w: 256, h: 144 }

/** For each pixel of a picture of `MASK_SIZE`, how sure the model is that it shows the person. Throws once broken. */
export type Segmenter = (picture: HTMLCanvasElement) => Float32Array | undefined

let loading: Promise<Segmenter> | null = null
/** The library wants rising timestamps, also from one pipeline to the next. */
let timestamp = 0

/** The page's one segmenter. One that fails to load or breaks later is forgotten, and the next call loads anew. */
export function loadSegmenter(): Promise<Segmenter> {
  if (loading) return loading
  const forget = () => {
    if (loading === attempt) loading = null
  }
  const attempt = createSegmenter(forget)
  attempt.catch(forget)
  return (loading = attempt)
}

const printLibraryLine = (line: string) => (line.startsWith('INFO:') ? console.info(line) : console.error(line))

async function createSegmenter(forget: () => void): Promise<Segmenter> {
  const { ImageSegmenter } = await import('@mediapipe/tasks-vision')
  const canvas = new OffscreenCanvas(1, 1)
  let lost = false
  // Without its context the library goes on answering, with masks in which nobody is.
  canvas.addEventListener('webglcontextlost', () => {
    lost = true
    forget()
  })
  // The library hands `Module` to its WebAssembly, which would print its progress as errors.
  Object.assign(globalThis, { Module: { printErr: printLibraryLine } })
  const model = await ImageSegmenter.createFromOptions(
    {
      wasmLoaderPath: `${CALL_EFFECTS_BASE}vision_wasm_internal.js`,
      wasmBinaryPath: `${CALL_EFFECTS_BASE}vision_wasm_internal.wasm`,
    },
    {
      baseOptions: { modelAssetPath: `${CALL_EFFECTS_BASE}person.tflite`, delegate: 'CPU' },
      canvas,
      runningMode: 'VIDEO',
      outputConfidenceMasks: true,
      outputCategoryMask: false,
    },
  )
  return picture => {
    if (lost) throw new Error('The segmenter has lost its WebGL context.')
    timestamp = Math.max(performance.now(), timestamp + 1)
    let mask: Float32Array | undefined
    try {
      // Copied, because the library frees the mask when the callback returns.
      model.segmentForVideo(
        picture,
        timestamp,
        result => (mask = result.confidenceMasks?.[0]?.getAsFloat32Array().slice()),
      )
    } catch (error) {
      forget()
      throw error
    }
    return mask
  }
}
