import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

// The program itself, without Debian's start script, which takes longer than it helps.
const DEBIAN = '/usr/lib/chromium/chromium'
const NAMES = ['chromium', 'chromium-browser', 'google-chrome']

/** Where there is none it gives the bare name, and whoever starts that hears what is missing. */
export function findChromium(): string {
  const folders = (process.env.PATH ?? '').split(delimiter)
  const onPath = folders.flatMap(folder => NAMES.map(name => join(folder, name)))
  return [DEBIAN, ...onPath].find(isExecutable) ?? 'chromium'
}

function isExecutable(file: string): boolean {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}
