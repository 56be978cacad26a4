/**
 * A rejection handler for a failure that is safe to ignore. Writes `what` and the error's name, code, status and stack
 * frames to the console. The message is left out: it may quote a token, a URL or the contents of a file.
 */
export const ignoreFailure =
  (what: string) =>
  (error: unknown): void => {
    const { name, code, status } = (error ?? {}) as Record<string, unknown>
    const facts = [name, code, status].filter(fact => typeof fact === 'string' || typeof fact === 'number')
    console.warn([`Ignored failure (${what}): ${facts.join(' ') || typeof error}`, ...framesOf(error)].join('\n'))
  }

function framesOf(error: unknown): string[] {
  if (!(error instanceof Error) || !error.stack) return []
  // A stack starts with the message, which may span several lines.
  const lines = error.stack.replace(error.message, '').split('\n')
  return lines.filter(line => /^\s+at /.test(line))
}
