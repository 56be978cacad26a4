/** A filter that a list keeps in the address, with the parameters it owns. */
export type ListFilterSpec =
  | { kind: 'select'; param: string; options: readonly { value: string }[] }
  | { kind: 'text'; param: string; maxLength?: number }
  | { kind: 'dateRange'; from: string; to: string }
  | { kind: 'numberRange'; min: string; max: string }

export function paramsOf(spec: ListFilterSpec): string[] {
  if (spec.kind === 'dateRange') return [spec.from, spec.to]
  return spec.kind === 'numberRange' ? [spec.min, spec.max] : [spec.param]
}

function isValid(spec: ListFilterSpec, value: string): boolean {
  if (spec.kind === 'select') return spec.options.some(option => option.value === value)
  if (spec.kind === 'text') return value.trim() !== '' && value.length <= (spec.maxLength ?? 120)
  return (spec.kind === 'dateRange' ? /^\d{4}-\d{2}-\d{2}$/ : /^\d{1,12}(\.\d{1,6})?$/).test(value)
}

/** The filters' values by parameter name. An empty or invalid one is ignored. */
export function filterValues(specs: readonly ListFilterSpec[], read: (name: string) => string): Record<string, string> {
  const valid = specs.flatMap(spec => paramsOf(spec).filter(name => read(name) && isValid(spec, read(name))))
  return Object.fromEntries(valid.map(name => [name, read(name)]))
}

export function pageFrom(text: string): number {
  const page = Number.parseInt(text, 10)
  return page > 1 ? page : 1
}
