import { wholeCharacters } from '@velto/core/cut-text'

const MAX_FIELD = 300

/** What the sign-in log keeps of an error. A server chose these values, so they may be huge or repeat `secret`. */
export function logFieldsOf(error: unknown, secret?: string) {
  const { name, code, status, message } = (error ?? {}) as Record<string, unknown>
  // A server that quotes the request's body repeats the secret as JSON writes it.
  const forms = secret ? [secret, JSON.stringify(secret).slice(1, -1)] : []
  const field = (value: unknown): string | null => {
    if (typeof value !== 'string' && typeof value !== 'number') return null
    const text = String(value)
    // The whole field goes: the text around a gap would give a short secret away.
    return forms.some(form => text.includes(form)) ? '(withheld)' : wholeCharacters(text, MAX_FIELD)
  }
  return {
    name: field(name),
    code: field(code),
    status: typeof status === 'number' ? status : null,
    message: field(message),
  }
}
