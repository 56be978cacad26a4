export const isSpaceChar = (char: string | undefined): boolean =>
  char === ' ' || char === '\t' || char === '\n' || char === '\r'

const isDigitChar = (char: string | undefined): boolean => char !== undefined && char >= '0' && char <= '9'

/** Everything beyond ASCII counts as part of a word, so that marks never open inside one of any script. */
export function isWordChar(char: string | undefined): boolean {
  if (!char) return false
  return isDigitChar(char) || (char >= 'a' && char <= 'z') || (char >= 'A' && char <= 'Z') || char.charCodeAt(0) >= 128
}
