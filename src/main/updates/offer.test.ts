import { describe, expect, it, test } from 'vitest'
import { compareVersions, elevatedInstallCommand, installedForEveryone, offerFrom } from './offer'

const installer = (version: string) => ({
  file: `Velto-Parlo-Setup-${version}.exe`,
  version,
  path: `/downloads/files/Velto-Parlo-Setup-${version}.exe`,
  bytes: 1_048_576,
  sha256: 'a'.repeat(64),
})
const SOUND = installer('2.4.1')

test.each([
  ['2.4.1', '2.4.0', 1],
  ['2.10.0', '2.9.9', 1],
  ['3.0.0', '2.9.9', 1],
  ['2.4.1', '2.4.1', 0],
  ['2.01.0', '2.1.0', 0],
  ['2.4.1', '2.5.0', -1],
  ['2.4', '1.0.0', null],
  ['2.4.1-beta', '1.0.0', null],
  ['2.4.1', 'dev', null],
])('%s compared with %s is %s', (a, b, order) => {
  expect(compareVersions(a, b)).toBe(order)
})

describe('the offer', () => {
  it.each([{}, { bytes: 419_430_400 }, { more: 'ignored' }])('is taken with %j', change => {
    const rows = [null, { key: 'till' }, { key: 'parlo', installer: { ...SOUND, ...change } }]
    expect(offerFrom(rows, '2.4.0')).toMatchObject({ path: SOUND.path, version: '2.4.1' })
  })

  it.each([
    { version: '2.4.01' },
    { file: 'velto-parlo-setup-2.4.1.exe' },
    { file: '../Velto-Parlo-Setup-2.4.1.exe' },
    { path: `/other${SOUND.path}` },
    { path: '/downloads/files/Velto-Parlo-Setup-2.4.0.exe' },
    { sha256: 'A'.repeat(64) },
    { sha256: undefined },
    { bytes: 1_048_575 },
    { bytes: 419_430_401 },
    { bytes: 2_000_000.5 },
    installer('2.4.0'),
  ])('is refused with %j', change => {
    expect(offerFrom([{ key: 'parlo', installer: { ...SOUND, ...change } }], '2.4.0')).toBeNull()
  })

  it.each([
    [{ items: [{ key: 'parlo', installer: SOUND }] }],
    [[{ key: 'till', installer: SOUND }]],
    [
      [
        { key: 'parlo', installer: null },
        { key: 'parlo', installer: SOUND },
      ],
    ],
    [null],
  ])('is not found in %j', rows => {
    expect(offerFrom(rows, '2.4.0')).toBeNull()
  })
})

test.each([
  ['C:\\Program Files\\Velto Parlo\\Velto Parlo.exe', true],
  ['c:/program files/velto parlo/velto parlo.exe', true],
  ['C:\\Program Files (x86)\\Velto Parlo\\Velto Parlo.exe', true],
  ['C:\\Program Filesystem\\Velto Parlo.exe', false],
  ['C:\\Users\\Ana\\AppData\\Local\\Programs\\Velto Parlo\\Velto Parlo.exe', false],
])('%s is installed for everyone: %s', (program, everyone) => {
  const folders = ['C:\\Program Files\\', undefined, ' ', 'C:/Program Files (x86)']
  expect(installedForEveryone(program, folders)).toBe(everyone)
})

test('no path can end the quoted text that it stands in', () => {
  const command = elevatedInstallCommand("C:\\Users\\Ana O'Neil’s ‘100%’ ‚$HOME‛\\setup.exe")
  expect(command).toBe(
    "try { Start-Process -FilePath 'C:\\Users\\Ana O''Neil’’s ‘‘100%’’ ‚‚$HOME‛‛\\setup.exe' " +
      "-ArgumentList '/S','--updated','--force-run' -Verb RunAs -ErrorAction Stop; exit 0 } catch { exit 1223 }",
  )
})
