import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { isRecord } from '@velto/api-client/json'
import { checkHost } from '../base/untrusted'
import type { SettingsStore } from './settings'

/** The folder of the maker's previous meetings app. */
const LEGACY_FOLDER = 'Velto Suite Meetings'
const MAX_LENGTH = 16_384

interface LegacyChoices {
  startWithWindows: boolean | null
  host: string | null
}

export function legacyChoicesFrom(preferences: unknown, workspace: unknown): LegacyChoices {
  const starts = memberOf(preferences, 'startWithWindows')
  return {
    startWithWindows: typeof starts === 'boolean' ? starts : null,
    host: checkHost(memberOf(workspace, 'host')),
  }
}

export async function readLegacyChoices(appData: string): Promise<LegacyChoices> {
  const folder = join(appData, LEGACY_FOLDER)
  return legacyChoicesFrom(
    await readSmall(join(folder, 'preferences.json')),
    await readSmall(join(folder, 'workspace.json')),
  )
}

/** Takes over the previous app's choices, once, on this app's first start on a PC. */
export async function importLegacyChoices(settings: SettingsStore, appData: string): Promise<void> {
  if (settings.value.legacyImported) return
  const found = settings.wasOnDisk() ? { startWithWindows: null, host: null } : await readLegacyChoices(appData)
  await settings.update(current => ({
    ...current,
    legacyImported: true,
    startWithWindows: found.startWithWindows ?? current.startWithWindows,
    lastAddress: current.lastAddress || (found.host ?? ''),
  }))
}

const memberOf = (value: unknown, name: string): unknown => (isRecord(value) ? value[name] : undefined)

async function readSmall(path: string): Promise<unknown> {
  try {
    const text = await readFile(path, 'utf8')
    return text.length > MAX_LENGTH ? null : JSON.parse(text)
  } catch {
    return null
  }
}
