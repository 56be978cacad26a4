import { lookUp } from '@velto/core'
import { latinDigits } from '@velto/core/latin-digits'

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
  const plain = latinDigits(text ?? '')
  const folded = foldOf(language)?.(plain) ?? plain
  return folded.toLowerCase().replace(PUNCTUATION, ' ').trim().replace(/\s+/g, ' ')
}
