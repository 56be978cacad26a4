/*
 * Imports products and their pictures from files, or adds them from a catalogue. File bytes fill
 * the body, so the import options are turned into query values by `importQuery`, and the name goes
 * in a header.
 */
import type { Transport } from '../../request'
import { type FileBytes, fileNameHeader } from '../files'
import type { Id } from '../path'
import type { Paging } from '../queries'
import { verbs } from '../verbs'

interface ImportOptions {
  /** Which column of the file holds which field of a product. */
  mapping: object
  sheet?: string
  currency?: string
  separator?: string
  /**
   * On unless it is exactly false: leaving it out sends '1'.
   */
  createCategories?: boolean
  /**
   * Off unless it is true: leaving it out sends '0'.
   */
  dryRun?: boolean
}

interface CatalogueFilter extends Paging {
  search?: string
  categoryId?: Id
  kind?: string
  /**
   * The value 'all' means no filter and is not sent.
   */
  inPos?: string
  currency?: string
}

/**
 * The mapping is an object, so it is packed as JSON text to fit in a single query value.
 */
const importQuery = ({ mapping, sheet, currency, separator, createCategories, dryRun }: ImportOptions) => ({
  mapping: JSON.stringify(mapping),
  sheet,
  currency,
  separator,
  createCategories: createCategories === false ? '0' : '1',
  dryRun: dryRun ? '1' : '0',
})

/**
 * Picks the known fields one by one, so extra ones on the filter are not passed on.
 */
const catalogueQuery = ({ search, categoryId, kind, inPos, page, pageSize, currency }: CatalogueFilter) => ({
  search,
  categoryId,
  kind,
  inPos: inPos === 'all' ? undefined : inPos,
  page,
  pageSize,
  currency,
})

export function posProductImportEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    productImport: {
      inspect: (file: FileBytes, fileName: string, sheet?: string) =>
        post('/pos/products/import/inspect', file, { query: { sheet }, headers: fileNameHeader(fileName) }),
      file: (file: FileBytes, fileName: string, options: ImportOptions) =>
        post('/pos/products/import/file', file, { query: importQuery(options), headers: fileNameHeader(fileName) }),
      // The archive is always announced as 'pictures.zip', whatever the caller's file is called.
      pictures: (archive: FileBytes, dryRun?: boolean) =>
        post('/pos/products/import/pictures', archive, {
          query: { dryRun: dryRun ? '1' : '0' },
          headers: fileNameHeader('pictures.zip'),
        }),
      catalogue: (filter: CatalogueFilter) => get('/pos/products/import/catalogue', catalogueQuery(filter)),
      addFromCatalogue: (body: object) => post('/pos/products/import/catalogue', body),
    },
  }
}
