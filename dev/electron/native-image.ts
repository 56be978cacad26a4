import { readFileSync } from 'node:fs'
import { shrinkPng } from './png'

type Used = 'getSize' | 'isEmpty' | 'toBitmap' | 'toDataURL' | 'toPNG'

/** Keeps the bytes it was made of and turns none into another format. */
class NativeImage implements Pick<Electron.NativeImage, Used> {
  private readonly bytes: Buffer
  private readonly size: Electron.Size

  constructor(bytes: Buffer, size: Electron.Size = { width: 0, height: 0 }) {
    this.bytes = bytes
    this.size = size
  }

  isEmpty(): boolean {
    return this.bytes.length === 0
  }

  getSize(): Electron.Size {
    return this.size
  }

  resize({ width }: { width: number }): NativeImage {
    return new NativeImage(shrinkPng(this.bytes, width))
  }

  toBitmap(): Buffer {
    return this.bytes
  }

  toPNG(): Buffer {
    return this.bytes
  }

  toDataURL(): string {
    return `data:image/png;base64,${this.bytes.toString('base64')}`
  }
}

export const nativeImage = {
  createEmpty: () => new NativeImage(Buffer.alloc(0)),
  createFromPath: (path: string) => new NativeImage(readFileSync(path)),
  createFromBuffer: (bytes: Buffer) => new NativeImage(bytes),
  createFromBitmap(bytes: Buffer, { width, height }: Electron.CreateFromBitmapOptions) {
    if (bytes.length !== width * height * 4) throw new Error('invalid buffer size')
    return new NativeImage(bytes, { width, height })
  },
}
