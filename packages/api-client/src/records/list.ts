/** Lists of the API travel inside a record, so that paging can be added to any of them. */
export interface ItemList<T> {
  items: T[]
}

export interface PagedList<T> extends ItemList<T> {
  page?: number
  totalPages?: number
}
