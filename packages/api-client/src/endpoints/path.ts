export type Id = string | number

/**
 * A path whose ids stay one segment each, whatever they hold.
 * Servers resolve "." and ".." even when they are percent-encoded, so no path is built from them, nor from nothing.
 */
export function path(segments: TemplateStringsArray, ...ids: Id[]): string {
  return String.raw({ raw: segments }, ...ids.map(segment))
}

function segment(id: Id): string {
  const text = encodeURIComponent(id)
  if (text === '' || text === '.' || text === '..') throw new Error(`Not an id to call the API with: "${text}".`)
  return text
}
