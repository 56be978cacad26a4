/** Turns Arabic-Indic and Persian digits into those of the Latin script; the low four bits of each are its value. */
export function latinDigits(text: string): string {
  return text.replace(/[٠-٩۰-۹]/g, digit => String(digit.charCodeAt(0) % 16))
}
