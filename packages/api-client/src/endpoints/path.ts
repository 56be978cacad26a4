export type Id = string | number

/** Builds a path in which each id is encoded as exactly one segment. */
export function path(segments: TemplateStringsArray, ...ids: Id[]): string {
  return String.raw({ raw: segments }, ...ids.map(id => encodeURIComponent(id)))
}
