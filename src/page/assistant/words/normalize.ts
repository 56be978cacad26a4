import { lookUp } from '@velto/core'

/** Arabic-Indic digits start at U+0660 and the extended ones at U+06F0, so the low four bits are the value. */
const foldDigits = (text: string) =>
  text.replace(/[\u0660-\u0669\u06f0-\u06f9]/g, digit => String(digit.charCodeAt(0) % 16))

const foldArabic = (text: string) =>
  text
    .replace(/[\u064b-\u065f\u0670\u06d6-\u06ed\u08d3-\u08ff]|\u0640/g, '')
    .replace(/[أإآ]/g, 'ا')
    .replaceAll('ى', 'ي')
    .replaceAll('ة', 'ه')
    .replace(/[ؤئ]/g, 'ء')

const foldLatin = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replaceAll('ß', 'ss')

const foldOf = lookUp<(text: string) => string>({
  ar: foldArabic,
  fr: foldLatin,
  es: foldLatin,
  de: foldLatin,
  tr: text => text.replaceAll('İ', 'i').replaceAll('I', 'ı'),
  ru: text => text.replace(/[ёЁ]/g, 'е'),
})

/** All of ASCII's punctuation but the backslash, and the marks of the seven languages. */
const PUNCTUATION = /[!-/:-@[\]-`{-~«»“”‘’،؛؟…]/g

/** The form of a text in which its words can be compared. */
export function normalizeForMatch(text: string | null | undefined, language = 'en'): string {
  const plain = foldDigits(text ?? '')
  const folded = foldOf(language)?.(plain) ?? plain
  return folded.toLowerCase().replace(PUNCTUATION, ' ').trim().replace(/\s+/g, ' ')
}
