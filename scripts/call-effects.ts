import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'
import { withMetadata } from './model-metadata'

const packaged = (path: string) => readFileSync(new URL(`../node_modules/@mediapipe/${path}`, import.meta.url))

/** Puts the segmenter's runtime and model beside the backgrounds, the one folder that the page may fetch from. */
export const callEffects: Plugin = {
  name: 'call-effects',
  generateBundle() {
    const files = {
      'vision_wasm_internal.js': packaged('tasks-vision/wasm/vision_wasm_internal.js'),
      'vision_wasm_internal.wasm': packaged('tasks-vision/wasm/vision_wasm_internal.wasm'),
      'person.tflite': withMetadata(packaged('selfie_segmentation/selfie_segmentation_landscape.tflite')),
    }
    for (const [name, source] of Object.entries(files))
      this.emitFile({ type: 'asset', fileName: `call-effects/${name}`, source })
  },
}
