import { LOCALES, type LanguageCode } from '../src/languages'

export const FILES = import.meta.glob<Record<string, string>>('../src/catalogs/**/*.json', {
  eager: true,
  import: 'default',
})

function textsIn(folder: string) {
  const textsOf = (code: string) => {
    const pattern = new RegExp(`/${code}/${folder}[^/]+$`)
    return new Map(Object.entries(FILES).flatMap(([path, texts]) => (pattern.test(path) ? Object.entries(texts) : [])))
  }
  return Object.fromEntries(LOCALES.map(({ code }) => [code, textsOf(code)])) as Record<
    LanguageCode,
    Map<string, string>
  >
}

/** The first chunk of each language, which the page waits for. */
export const SHOWN = textsIn('')
export const CARRIED = textsIn('carried/')
export const WHOLE = textsIn('(carried/)?')
