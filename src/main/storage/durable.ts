import { type FileHandle, mkdir, open, readFile, rename, rm } from 'node:fs/promises'
import { dirname } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { whileLocked } from '@velto/desktop-shared/file-lock'
import { ignoreFailure } from '@velto/desktop-shared/ignore-failure'

/** The steps of reading and replacing a file. */
export interface FileOperations {
  read(path: string): Promise<string>
  /** Writes the file whole and flushes it to the disk; missing folders are made. */
  write(path: string, body: string): Promise<void>
  rename(from: string, to: string): Promise<void>
  /** Needs no room on the disk for what is no longer than the old content. A crash may leave half of it. */
  overwrite(path: string, body: string): Promise<void>
  /** Deletes the file; a failure is ignored. */
  remove(path: string): Promise<void>
  wait(ms: number): Promise<void>
}

async function writeTo(file: FileHandle, body: string): Promise<void> {
  try {
    await file.writeFile(body, 'utf8')
    await file.truncate(Buffer.byteLength(body))
    await file.sync()
  } finally {
    await file.close()
  }
}

export const FILES: FileOperations = {
  read: path => readFile(path, 'utf8'),
  async write(path, body) {
    await mkdir(dirname(path), { recursive: true })
    await writeTo(await open(path, 'w'), body)
  },
  overwrite: async (path, body) => writeTo(await open(path, 'r+'), body),
  rename,
  remove: path => rm(path, { force: true }).catch(ignoreFailure('remove a temporary file')),
  wait: ms => pause(ms),
}

/** Ten seconds: a file that a virus scanner holds at the start would else count as missing, and its owner as signed out. */
const READ_ATTEMPTS = 50

export const readPatiently = (path: string, files = FILES): Promise<string> =>
  whileLocked(() => files.read(path), files.wait, READ_ATTEMPTS)

/** Replaces a file so that a crash at any moment leaves either the old or the new content, whole. */
export async function writeDurable(path: string, body: string, files = FILES): Promise<void> {
  const temporary = `${path}.tmp`
  await files.write(temporary, body)
  try {
    await whileLocked(() => files.rename(temporary, path), files.wait)
  } catch (error) {
    await files.remove(temporary)
    throw error
  }
}
