/** An object that is no list. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}

export function parseJson(text: string): { ok: true; value?: unknown } | { ok: false } {
  if (text === '') return { ok: true }
  try {
    return { ok: true, value: JSON.parse(text) as unknown }
  } catch {
    return { ok: false }
  }
}

/** What a text holds as JSON, or nothing where that is no object. */
export function parseRecord(text: string): Record<string, unknown> {
  const json = parseJson(text)
  return json.ok && isRecord(json.value) ? json.value : {}
}

/** Also holds for the JSON family, such as problem details with a charset. */
export function declaresJson(contentType: string | null | undefined): boolean {
  return contentType != null && /\bapplication\/(?:json|[\w.+-]+\+json)\b/i.test(contentType)
}
