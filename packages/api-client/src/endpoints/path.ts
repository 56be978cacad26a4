export type Id = string | number

/** A path whose ids stay one segment each, whatever they hold. */
export function path(segments: TemplateStringsArray, ...ids: Id[]): string {
  return String.raw({ raw: segments }, ...ids.map(id => encodeURIComponent(id)))
}
