/*
 * Groups the till's product, catalogue, scale, variant and combo calls into one object built
 * around a given transport. A method only turns its arguments into a path, a query or a body and
 * hands them to the verb helpers bound to that transport. Nothing is remembered between calls, so
 * the caller keeps the ids it needs. Loose filter objects pass through `toQuery`, while ids inside
 * a URL go through the `path` tag.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { joined } from '../queries'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function posProductsEndpoints(transport: Transport) {
  const { get, post, put, patch, del } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    products: {
      ...collection('/pos/products', ['list', 'get', 'create', 'update']),
      lookup: (code: string) => get('/pos/products/lookup', { code }),
      // The product is addressed in the path and the materials item in the body: `link(5, 9)`
      // posts `{ materialsItemId: 9 }` to `/pos/products/5/link`.
      link: (id: Id, materialsItemId: Id) => post(path`/pos/products/${id}/link`, { materialsItemId }),
      setRecipe: (id: Id, bomId: Id) => put(path`/pos/products/${id}/recipe`, { bomId }),
      // `joined` turns `[4, 7]` into `'4,7'`. An empty list becomes `undefined`, and the request
      // is still made, naming no products.
      thumbnails: (productIds: Id[]) => get('/pos/thumbnails', { ids: joined(productIds) }),
    },
    catalogue: {
      items: (request: object = {}) => get('/pos/catalogue/items', toQuery(request)),
      units: (request: object = {}) => get('/pos/catalogue/units', toQuery(request)),
      // Destructuring lets just these three fields through, so other members of the object passed
      // in never reach the query.
      duplicates: ({ sku, barcode, name }: { sku?: string; barcode?: string; name?: string }) =>
        get('/pos/catalogue/duplicates', { sku, barcode, name }),
      matches: (request: object = {}) => get('/pos/catalogue/matches', toQuery(request)),
      recipes: (request: object = {}) => get('/pos/catalogue/recipes', toQuery(request)),
      applyMatches: (links: object[]) => post('/pos/catalogue/matches/apply', { links }),
    },
    categories: collection('/pos/categories', ['list', 'create', 'update']),
    promotions: collection('/pos/promotions', ['list', 'create', 'update', 'remove']),
    suppliers: {
      list: (request: object = {}) => get('/pos/suppliers', toQuery(request)),
    },
    modifiers: {
      // Written by hand because it takes no filter. The spread below comes later and would replace
      // this method if `'list'` were added to its names.
      list: () => get('/pos/modifiers'),
      menu: () => get('/pos/modifiers/menu'),
      ...collection('/pos/modifiers', ['create', 'update', 'remove']),
    },
    scale: {
      formats: () => get('/pos/scale/formats'),
      createFormat: (body: object) => post('/pos/scale/formats', body),
      removeFormat: (formatId: Id) => del(path`/pos/scale/formats/${formatId}`),
      items: () => get('/pos/scale/items'),
      // Keyed by product id, whereas `removeItem` takes the id of the scale item. Both are plain
      // `Id` values, so the compiler won't catch a mix-up.
      fileItem: (productId: Id, plu: string) => put(path`/pos/scale/items/${productId}`, { plu }),
      removeItem: (itemId: Id) => del(path`/pos/scale/items/${itemId}`),
    },
    variants: {
      matrix: (productId: Id) => get(path`/pos/products/${productId}/variants`),
      saveOptions: (productId: Id, options: object[]) => put(path`/pos/products/${productId}/options`, { options }),
      generate: (productId: Id) => post(path`/pos/products/${productId}/variants`),
      update: (id: Id, changes: object) => patch(path`/pos/variants/${id}`, changes),
    },
    combos: {
      // The inner `get` is the verb taken from `verbs` above, not this member, so the call doesn't
      // recurse.
      get: (productId: Id) => get(path`/pos/products/${productId}/combo`),
      save: (productId: Id, slots: object[]) => post(path`/pos/products/${productId}/combo`, { slots }),
    },
  }
}
