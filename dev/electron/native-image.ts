import { readFileSync } from 'node:fs'
import { shrinkPng } from './png'

type Used = 'isEmpty' | 'toDataURL'

/** Keeps the image's bytes as given and never converts them. */
class NativeImage implements Pick<Electron.NativeImage, Used> {
  private readonly bytes: Buffer

  constructor(bytes: Buffer) {
    this.bytes = bytes
  }

  isEmpty(): boolean {
    return this.bytes.length === 0
  }

  resize({ width }: { width: number }): NativeImage {
    return new NativeImage(shrinkPng(this.bytes, width))
  }

  toDataURL(): string {
    return `data:image/png;base64,${this.bytes.toString('base64')}`
  }
}

export const nativeImage = {
  createFromPath: (path: string) => new NativeImage(readFileSync(path)),
  createFromBuffer: (bytes: Buffer) => new NativeImage(bytes),
  createFromBitmap(bytes: Buffer, { width, height }: Electron.CreateFromBitmapOptions) {
    if (bytes.length !== width * height * 4) throw new Error('invalid buffer size')
    return new NativeImage(bytes)
  },
}
