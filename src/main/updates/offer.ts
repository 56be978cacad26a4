import { isRecord } from '@velto/api-client/json'
import type { Download } from '@velto/desktop-shared/net-guard'

/** Which installer may be downloaded and started, and how. */

export interface UpdateOffer {
  version: string
  /** The installer's file name. */
  file: string
  /** The installer's path on the downloads host. */
  path: string
  bytes: number
  /** 64 lower-case hexadecimal digits. */
  sha256: string
}

const APP_KEY = 'parlo'
const SEMVER = /^(\d{1,4})\.(\d{1,4})\.(\d{1,6})$/
const SHA256 = /^[0-9a-f]{64}$/
const MIN_BYTES = 1024 * 1024
const MAX_BYTES = 400 * 1024 * 1024

export const INSTALL_ARGS = ['/S', '--updated', '--force-run']

/** -1 when `a` is older, 1 when it is newer, 0 when they are equal; null when either is not a version. */
export function compareVersions(a: string, b: string): number | null {
  const left = SEMVER.exec(a)?.slice(1)
  const right = SEMVER.exec(b)?.slice(1)
  if (!left || !right) return null
  return Math.sign(left.map((part, index) => Number(part) - Number(right[index])).find(Boolean) ?? 0)
}

/** The newer installer that the server's list of desktop apps holds for this one. */
export function offerFrom(rows: unknown, current: string): UpdateOffer | null {
  const row: unknown = Array.isArray(rows) ? rows.find(entry => isRecord(entry) && entry.key === APP_KEY) : null
  const installer = isRecord(row) ? row.installer : null
  if (!isRecord(installer)) return null
  const { file, version, path, bytes, sha256 } = installer
  if (typeof version !== 'string' || compareVersions(version, current) !== 1) return null
  // The name becomes a path on this PC, so it is never taken as the server writes it.
  const expected = `Velto-Parlo-Setup-${version}.exe`
  if (file !== expected || path !== `/downloads/files/${expected}`) return null
  if (typeof sha256 !== 'string' || !SHA256.test(sha256)) return null
  if (typeof bytes !== 'number' || !Number.isInteger(bytes) || bytes < MIN_BYTES || bytes > MAX_BYTES) return null
  return { version, file, path, bytes, sha256 }
}

export const verifyDownload = (offer: UpdateOffer, got: Download | null): boolean =>
  got?.bytes === offer.bytes && got.sha256 === offer.sha256

const asFolder = (path: string): string => path.replaceAll('/', '\\').toLowerCase()

/** Whether the program is installed in a folder that only an administrator may change. */
export function installedForEveryone(program: string, programFolders: (string | undefined)[]): boolean {
  return programFolders
    .map(folder => asFolder(folder?.trim() ?? '').replace(/\\+$/, ''))
    .some(folder => folder !== '' && asFolder(program).startsWith(`${folder}\\`))
}

/** PowerShell treats each of these characters as a single quote; doubling one escapes it. */
const quoted = (text: string): string => `'${text.replace(/['\u2018-\u201b]/g, '$&$&')}'`

/** The exit code of the command below when the installer didn't start, most often because the person said no. */
export const ELEVATION_REFUSED = 1223

/** Has Windows ask the person and start the installer with an administrator's rights. */
export function elevatedInstallCommand(installer: string): string {
  const start = `Start-Process -FilePath ${quoted(installer)} -ArgumentList ${INSTALL_ARGS.map(quoted).join(',')}`
  return `try { ${start} -Verb RunAs -ErrorAction Stop; exit 0 } catch { exit ${ELEVATION_REFUSED} }`
}
