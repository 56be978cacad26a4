import { DEFAULT_LOCALE } from './languages'
import type { FlatCatalog } from './translator'

export type CatalogLoader = (code: string) => Promise<FlatCatalog>

let load: CatalogLoader | undefined
const loaded = new Map<string, FlatCatalog>()

export function setCatalogLoader(loader: CatalogLoader): void {
  load = loader
  loaded.clear()
}

/** The catalog of a language that was loaded before, without waiting. */
export const loadedCatalog = (code: string): FlatCatalog | undefined => loaded.get(code)

export async function loadCatalog(code: string): Promise<FlatCatalog> {
  const known = loaded.get(code)
  if (known) return known
  if (!load) throw new Error('No catalog loader registered. Call setCatalogLoader() during app startup.')
  const catalog = await load(code)
  loaded.set(code, catalog)
  return catalog
}

/** Adds texts to a language's catalog. The catalog held until now stays as it is: translators rely on that. */
export async function extendCatalog(code: string, loadMore: CatalogLoader): Promise<FlatCatalog> {
  const [catalog, more] = await Promise.all([loadCatalog(code), loadMore(code)])
  const extended = { ...more, ...catalog }
  loaded.set(code, extended)
  return extended
}

export const loadEnglishCatalog = (): Promise<FlatCatalog> => loadCatalog(DEFAULT_LOCALE)

/** Members may nest or hold dots in their names: both lead to the same key. */
export function flattenCatalog(tree: object, prefix = ''): FlatCatalog {
  const flat: Record<string, string> = {}
  for (const [name, value] of Object.entries(tree) as [string, unknown][]) {
    const path = prefix ? `${prefix}.${name}` : name
    if (typeof value === 'string') flat[path] = value
    else if (typeof value === 'object' && value !== null && !Array.isArray(value))
      Object.assign(flat, flattenCatalog(value, path))
  }
  return flat
}
