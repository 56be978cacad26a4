import { execFile } from 'node:child_process'
import { createHash } from 'node:crypto'
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { whileLocked } from './file-lock'
import { ignoreFailure } from './ignore-failure'

/** Lets every app of the maker on this PC sign the same person in. */
export interface PcSignIn {
  /** The company that gave the grant. */
  host: string
  company: string
  pcToken: string
  savedAt: number
}

/** DPAPI entropy, the same in every app that shares the file. Not a secret: the key is Windows' own. */
const ENTROPY = 'velto-group/pc-sign-in/1'
const HOST = /^[a-z0-9.-]{1,253}(:\d{1,5})?$/

/** Null where there is no such file: on other systems than Windows. */
function pcSignInPath(): string | null {
  const { APPDATA } = process.env
  return process.platform === 'win32' && APPDATA ? join(APPDATA, 'Velto Group', 'pc-sign-in.dat') : null
}

/** Runs DPAPI for the current Windows user. The data goes over stdin, never on the command line. */
function dpapi(direction: 'Protect' | 'Unprotect', base64: string, signal?: AbortSignal): Promise<string> {
  const command = [
    "$ErrorActionPreference = 'Stop'",
    'Add-Type -AssemblyName System.Security',
    '$bytes = [Convert]::FromBase64String([Console]::In.ReadToEnd().Trim())',
    `$entropy = [Text.Encoding]::UTF8.GetBytes('${ENTROPY}')`,
    `$result = [Security.Cryptography.ProtectedData]::${direction}($bytes, $entropy, 'CurrentUser')`,
    '[Console]::Out.Write([Convert]::ToBase64String($result))',
  ].join('; ')
  const options = ['-NoProfile', '-NonInteractive', '-ExecutionPolicy', 'Bypass', '-Command', command]
  return new Promise((resolve, reject) => {
    const child = execFile('powershell.exe', options, { windowsHide: true, signal }, (error, output) => {
      if (error || !output) reject(new Error('dpapi'))
      else resolve(output.trim())
    })
    // A child that exits early breaks the pipe; its exit code reports the failure.
    child.stdin?.on('error', () => {}).end(base64)
  })
}

export function parsePcSignIn(text: string): PcSignIn | null {
  try {
    const { host, company, pcToken, savedAt } = JSON.parse(text) as Record<string, unknown>
    if (typeof host !== 'string' || !HOST.test(host)) return null
    if (typeof pcToken !== 'string' || pcToken.length < 32 || pcToken.length > 200) return null
    if (typeof company !== 'string' || typeof savedAt !== 'number') return null
    return { host, company: company.slice(0, 200), pcToken, savedAt }
  } catch {
    return null
  }
}

export async function readPcSignIn(): Promise<PcSignIn | null> {
  const path = pcSignInPath()
  if (!path) return null
  try {
    const sealed = (await readFile(path, 'utf8')).trim()
    return sealed ? parsePcSignIn(Buffer.from(await dpapi('Unprotect', sealed), 'base64').toString()) : null
  } catch {
    return null
  }
}

/** Differs for each grant that was ever saved, and opens none of them; empty where there is none. */
export async function markOfPcSignIn(): Promise<string> {
  const path = pcSignInPath()
  const sealed = path && (await whileLocked(() => readFile(path, 'utf8')).catch(() => '')).trim()
  return sealed ? createHash('sha256').update(sealed).digest('hex') : ''
}

/** Resolves to whether the grant was saved. */
export async function savePcSignIn(
  { host, company, pcToken }: Omit<PcSignIn, 'savedAt'>,
  signal?: AbortSignal,
): Promise<boolean> {
  const path = pcSignInPath()
  if (!path) return false
  try {
    const grant: PcSignIn = { host, company, pcToken, savedAt: Date.now() }
    const sealed = await dpapi('Protect', Buffer.from(JSON.stringify(grant)).toString('base64'), signal)
    const temporary = join(dirname(path), `pc-sign-in.dat.${process.pid}.tmp`)
    await mkdir(dirname(path), { recursive: true })
    await writeFile(temporary, sealed)
    await whileLocked(async () => {
      signal?.throwIfAborted()
      await rename(temporary, path)
    })
    return true
  } catch (error) {
    ignoreFailure('save the PC sign-in')(error)
    return false
  }
}

/** Empties the file of a grant that was refused, unless another app has put a newer one there. */
export async function clearPcSignIn(onlyIf: string): Promise<void> {
  const path = pcSignInPath()
  if (path && (await readPcSignIn())?.pcToken === onlyIf)
    await writeFile(path, '').catch(ignoreFailure('clear the PC sign-in'))
}
