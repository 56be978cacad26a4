/** The API wraps each list in an object, so that paging can be added to any of them. */
export interface ItemList<T> {
  items: T[]
}

export interface PagedList<T> extends ItemList<T> {
  page?: number
  totalPages?: number
}
