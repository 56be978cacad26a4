/*
 * Builds the calls for units, items, item pictures and categories on one transport. Each call is a
 * thin mapping from arguments to a route: filters pass through toQuery, routes with an id are
 * built by the path tag, and bodies go out mostly as given. Nothing is kept between calls, so a
 * preview's result has to be carried by the caller into the call that applies it.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function materialsItemsEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  const { pictures } = shapes(transport)
  return {
    units: (request: object = {}) => get('/materials/units', toQuery(request)),
    suggestedUnits: () => get('/materials/units/suggested'),
    createUnit: (body: object) => post('/materials/units', body),
    updateUnit: (id: Id, changes: object) => patch(path`/materials/units/${id}`, changes),

    items: (request: object = {}) => get('/materials/items', toQuery(request)),
    purchaseItems: (request: object = {}) => get('/materials/purchase-orders/items', toQuery(request)),
    createItem: (body: object) => post('/materials/items', body),
    updateItem: (id: Id, changes: object) => patch(path`/materials/items/${id}`, changes),

    pictures: {
      ...pictures('/materials/items', '/materials/pictures'),
      // Takes the picture's own id, not the item's. Standing after the spread, this entry wins
      // over a remove that the shared helper may bring.
      remove: (pictureId: Id) => del(path`/materials/pictures/${pictureId}`),
    },

    itemUnits: (itemId: Id) => get(path`/materials/items/${itemId}/units`),
    addItemUnit: (itemId: Id, body: object) => post(path`/materials/items/${itemId}/units`, body),
    itemCategories: () => get('/materials/items/categories'),

    categories: () => get('/materials/categories'),
    createCategory: (body: object) => post('/materials/categories', body),
    renameCategory: (id: Id, name: string) => post(path`/materials/categories/${id}/rename`, { name }),
    // A null parentId is put in the body as null, not left out, so a move without a parent is
    // still stated outright.
    moveCategory: (id: Id, parentId: Id | null) => post(path`/materials/categories/${id}/move`, { parentId }),
    // Goes out as a POST to a delete route, unlike the pictures above, which use the DELETE verb.
    removeCategory: (id: Id) => post(path`/materials/categories/${id}/delete`),
    categoryArrangePreview: () => get('/materials/categories/arrange'),
    /** Takes the fingerprint that the preview answered. */
    arrangeCategories: (fingerprint: string) => post('/materials/categories/arrange', { fingerprint }),
    assignItemCategory: (itemId: Id, categoryId: Id) => post(path`/materials/items/${itemId}/category`, { categoryId }),
    categoryDuplicates: () => get('/materials/categories/duplicates'),
    mergeCategory: (id: Id, intoId: Id) => post(path`/materials/categories/${id}/merge`, { intoId }),
    itemCategorySuggestions: () => get('/materials/items/cleanup/suggestions'),

    renumberPreview: (body: object) => post('/materials/items/renumber/preview', body),
    // confirm comes after the spread, so it wins over the plan's own value: a plan with confirm
    // false still goes out with confirm true. Calling this is the confirmation.
    renumberItems: (plan: object) => post('/materials/items/renumber', { ...plan, confirm: true }),
  }
}
