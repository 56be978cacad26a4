import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { importLegacyChoices, legacyChoicesFrom } from './legacy'
import { SettingsStore } from './settings'
import { memoryFiles } from './testing/memory-files'

let appData = ''
beforeEach(() => {
  appData = mkdtempSync(join(tmpdir(), 'parlo-legacy-'))
  mkdirSync(join(appData, 'Velto Suite Meetings'))
})
afterEach(() => rmSync(appData, { recursive: true, force: true }))

const leave = (file: string, text: string) => writeFileSync(join(appData, 'Velto Suite Meetings', file), text)

async function startWith(files = memoryFiles()) {
  const settings = new SettingsStore('settings', files)
  await settings.load()
  await importLegacyChoices(settings, appData)
  return settings.value
}

test('the first start takes the previous app’s choices, the next ones read nothing', async () => {
  leave('preferences.json', '{"startWithWindows":true}')
  leave('workspace.json', '{"host":" Shop.Example "}')
  const files = memoryFiles()
  const taken = { startWithWindows: true, lastAddress: 'shop.example', legacyImported: true }
  expect(await startWith(files)).toMatchObject(taken)
  leave('workspace.json', '{"host":"other.example"}')
  expect(await startWith(files)).toMatchObject(taken)
  expect(files.writes).toBe(1)
})

test('a PC that already has settings is marked without reading', async () => {
  leave('preferences.json', '{"startWithWindows":true}')
  expect(await startWith(memoryFiles({ settings: '{}' }))).toMatchObject({
    startWithWindows: false,
    legacyImported: true,
  })
})

test('an oversized file counts as missing, the other one still serves', async () => {
  leave('preferences.json', `{"startWithWindows":true}${' '.repeat(16_384)}`)
  leave('workspace.json', '{"host":"shop.example"}')
  expect(await startWith()).toMatchObject({ startWithWindows: false, lastAddress: 'shop.example' })
})

test.each(['shop', 'my_shop.example', '-a.example', `${'a'.repeat(64)}.example`, 'shop.example:80', 3])(
  'the host %s is not taken',
  host => {
    expect(legacyChoicesFrom(null, { host }).host).toBe(null)
  },
)
