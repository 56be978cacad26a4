import { createHash } from 'node:crypto'
import { readdirSync, readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { extractAll, getRawHeader } from '@electron/asar'
import { afterAll, beforeAll, expect, test } from 'vitest'
import type { StandIn } from '../dev/electron/recorded'
import { FUSE_HEADER, packStandIn } from '../dev/windows/pack'
import { version } from '../package.json'
import { offerFrom } from '../src/main/updates/offer'
import { asInstalled, clickInTray, endAll, enter, newFolder, startCompany, startProgram } from './helpers/program'

const company = await startCompany()
let installer: string
/** What the installer puts on the PC. */
let installed: string
let archive: string

beforeAll(async () => {
  const folder = await newFolder()
  installer = await packStandIn(folder)
  installed = join(folder, 'package/win-unpacked')
  archive = join(installed, 'resources/app.asar')
}, 240_000)
afterAll(() => endAll(company))

test('the installer has the name that the updater accepts', () => {
  const file = basename(installer)
  const offer = { file, version, path: `/downloads/files/${file}`, bytes: readFileSync(installer).length }
  expect(offerFrom([{ key: 'parlo', installer: { ...offer, sha256: 'a'.repeat(64) } }], '0.0.0')).not.toBeNull()
})

test('the executable has its fuses set, and the hash of the only code that it may run', () => {
  const exe = readFileSync(join(installed, 'Velto Parlo.exe'), 'latin1')
  expect(exe.split(FUSE_HEADER)[1]?.slice(0, 9)).toBe('010011001')
  expect(exe).toContain(createHash('sha256').update(getRawHeader(archive).headerString).digest('hex'))
})

test('the notices hold the licences of the code, the fonts and the assets', () => {
  const notices = readFileSync(join(installed, 'resources/third-party-notices.txt'), 'utf8')
  const names = ['react-dom', 'pdfjs-dist', 'SIL Open Font License', 'LIBERATION FONT SOFTWARE', 'OPENJPEG']
  for (const name of names) expect(notices).toContain(name)
})

test('the packed program holds no sources, signs in, opens its notices and quits', async () => {
  const folder = join(installed, 'resources/app')
  extractAll(archive, folder)
  expect(readdirSync(folder)).toEqual(['out', 'package.json'])

  const { app, page } = await startProgram({ company, folder, env: asInstalled(await newFolder()) })
  await enter(page, 'ines@aldervane.example')
  await clickInTray(app, 'Open-source notices')
  const { appUserModelId, openedPaths } = await app.evaluate(electron => {
    const { recorded } = electron as StandIn
    return { appUserModelId: recorded.appUserModelId, openedPaths: recorded.openedPaths }
  })
  expect(appUserModelId).toBe('com.veltogroup.parlo')
  expect(openedPaths).toEqual([join(installed, 'resources/third-party-notices.txt')])
  await Promise.all([app.waitForEvent('close'), clickInTray(app, 'Quit')])
})
