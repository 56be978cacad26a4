import { readFileSync } from 'node:fs'
import { LOCALES, type LanguageCode } from '@velto/i18n'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { LOCALE_STORAGE_KEY, readStoredLocale } from '../i18n/stored-locale'
import { applyTheme, readThemeChoice } from './choice'
import { ACCENT_KEYS, APPEARANCES, THEME_STORAGE_KEY } from './constants'

const PRE_PAINT = readFileSync(new URL('../public/pre-paint.js', import.meta.url), 'utf8')

interface Root {
  lang: string
  dir: string
  dataset: Record<string, string>
  style: { colorScheme?: string }
}

let root: Root

function device(stored: Record<string, string> | null, languages: string[] = ['en-US']) {
  const getItem = (key: string) => {
    if (!stored) throw new Error('Storage is closed')
    return stored[key] ?? null
  }
  vi.stubGlobal('localStorage', { getItem })
  vi.stubGlobal('navigator', { languages })
}

beforeEach(() => {
  root = { lang: 'en', dir: 'ltr', dataset: {}, style: {} }
  vi.stubGlobal('document', { documentElement: root })
})
afterEach(() => vi.unstubAllGlobals())

it.each([
  ['{"appearance":"dark"}', { appearance: 'dark', accent: 'blue' }],
  ['{"appearance":"sepia","accent":"teal"}', { appearance: 'system', accent: 'teal' }],
  ['no JSON', { appearance: 'system', accent: 'blue' }],
  ['null', { appearance: 'system', accent: 'blue' }],
  ['[1]', { appearance: 'system', accent: 'blue' }],
])('the stored theme %s reads as %o', (text, choice) => {
  device({ [THEME_STORAGE_KEY]: text })
  expect(readThemeChoice()).toEqual(choice)
})

it.each([
  [{ [LOCALE_STORAGE_KEY]: 'tr' }, ['de-AT'], 'tr'],
  [{ [LOCALE_STORAGE_KEY]: 'pt' }, ['de-AT', 'en-US'], 'de'],
  [{}, ['pt-BR'], 'en'],
  [null, ['AR-SA'], 'ar'],
])('with %o stored and %o wanted, the page speaks %s', (stored, languages, language) => {
  device(stored, languages)
  expect(readStoredLocale()).toBe(language)
})

describe('before the first paint', () => {
  // oxlint-disable-next-line typescript/no-implied-eval -- runs the plain script as the page's head does
  const paint = () => new Function(PRE_PAINT)()

  it('each stored theme looks as the page will show it', () => {
    for (const appearance of APPEARANCES)
      for (const accent of ACCENT_KEYS) {
        device({ [THEME_STORAGE_KEY]: JSON.stringify({ appearance, accent }) })
        root.dataset = {}
        paint()
        const early = { accent: 'blue', ...root.dataset }
        applyTheme(readThemeChoice())
        expect(early).toEqual(root.dataset)
      }
  })

  it('each stored language has its direction', () => {
    for (const { code, direction } of LOCALES) {
      device({ [LOCALE_STORAGE_KEY]: code satisfies LanguageCode })
      paint()
      expect([root.lang, root.dir]).toEqual([code, direction])
    }
  })

  it.each([
    ['an Arabic device opens right to left', {}, ['ar-SA', 'en'], ['ar', 'rtl']],
    ['another device waits for the page', {}, ['de', 'ar'], ['en', 'ltr']],
    ['a damaged theme does not stop the language', { [THEME_STORAGE_KEY]: '{' }, ['ar'], ['ar', 'rtl']],
    ['closed storage changes nothing', null, ['ar'], ['en', 'ltr']],
  ])('%s', (_, stored, languages, shown) => {
    device(stored, languages)
    paint()
    expect([root.lang, root.dir, root.dataset]).toEqual([...shown, {}])
  })
})
