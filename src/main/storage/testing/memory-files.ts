import type { FileOperations } from '../durable'

export interface MemoryFiles extends FileOperations {
  content: Map<string, string>
  /** Milliseconds spent waiting. */
  waited: number
  /** How many files were written whole. */
  writes: number
}

/** Files that live in memory, and pauses that pass at once. */
export function memoryFiles(content: Record<string, string> = {}): MemoryFiles {
  const files: MemoryFiles = {
    content: new Map(Object.entries(content)),
    waited: 0,
    writes: 0,
    async read(path) {
      const text = files.content.get(path)
      if (text === undefined) throw failure('ENOENT')
      return text
    },
    async write(path, body) {
      files.writes++
      files.content.set(path, body)
    },
    async rename(from, to) {
      files.content.set(to, files.content.get(from) ?? '')
      files.content.delete(from)
    },
    async overwrite(path, body) {
      if (!files.content.has(path)) throw failure('ENOENT')
      files.content.set(path, body)
    },
    async remove(path) {
      files.content.delete(path)
    },
    async wait(ms) {
      files.waited += ms
    },
  }
  return files
}

const failure = (code: string): Error => Object.assign(new Error(code), { code })

/** The operation fails so many times before it works. */
export function lockedFor<Args extends unknown[], Value>(
  times: number,
  operation: (...args: Args) => Promise<Value>,
  code = 'EBUSY',
): (...args: Args) => Promise<Value> {
  let left = times
  return async (...args) => {
    if (left-- > 0) throw failure(code)
    return operation(...args)
  }
}
