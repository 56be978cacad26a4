export interface CaptureFormat {
  mime: string
  /** The container's name, sent with each chunk. */
  format: string
}

export interface AudioChunk {
  blob: Blob
  format: string
}

export interface ChunkOptions {
  chunkSeconds: number
  onChunk: (chunk: AudioChunk) => void
}

export interface ChunkRecorder {
  /** Resolves once the last chunk has been handed over and the source is released. */
  stop(): Promise<void>
}

/** Each chunk gets a media recorder of its own, so that it is a whole file that can be decoded alone. */
export function startChunkRecorder(
  stream: MediaStream,
  { mime, format }: CaptureFormat,
  { chunkSeconds, onChunk }: ChunkOptions,
  cleanUp: () => void | Promise<void>,
): ChunkRecorder {
  let recorder: MediaRecorder
  let timer: ReturnType<typeof setTimeout>
  let handedOver = Promise.resolve()
  let stopped = false

  function begin() {
    const pieces: Blob[] = []
    recorder = new MediaRecorder(stream, { mimeType: mime })
    recorder.addEventListener('dataavailable', ({ data }) => data.size > 0 && pieces.push(data))
    const ended = new Promise(resolve => recorder.addEventListener('stop', resolve))
    recorder.start()
    handedOver = Promise.all([handedOver, ended]).then(() => {
      if (pieces.length > 0) onChunk({ blob: new Blob(pieces, { type: mime }), format })
    })
    timer = setTimeout(() => {
      end()
      // A recorder refuses to start on a stream whose tracks have ended.
      if (stream.active) begin()
    }, chunkSeconds * 1000)
  }

  function end() {
    if (recorder.state !== 'inactive') recorder.stop()
  }

  begin()
  return {
    async stop() {
      if (stopped) return
      stopped = true
      clearTimeout(timer)
      end()
      await handedOver
      await cleanUp()
    },
  }
}
