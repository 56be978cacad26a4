/*
 * Wraps the migration routes, from uploading a source file to importing its rows, and does the
 * same for packages and connections. The module keeps no progress: a caller passes the source,
 * batch, package or table id to each later call. Uploads send the bytes as the body, so their
 * options go in the query and the file name in a header. List requests pass through `toQuery`
 * first.
 */
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type FileBytes, fileNameHeader } from './files'
import { type Id, path } from './path'
import { shapes } from './shapes'
import { verbs } from './verbs'

interface PictureImport {
  target: string
  sourceSystem?: string
  dryRun?: boolean
}

export function migrationEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    catalogue: (sourceSystem?: string) => get('/migration/domains', { sourceSystem }),
    upload: (file: FileBytes, fileName: string, sheet?: string) =>
      post('/migration/sources', file, { query: { sheet }, headers: fileNameHeader(fileName) }),
    // The flag is sent as text in either case: true becomes '1', while false and an omitted
    // `dryRun` both become '0'. The caller gives no file name, so the header has a fixed one.
    pictures: (archive: FileBytes, { target, sourceSystem, dryRun }: PictureImport) =>
      post('/migration/pictures', archive, {
        query: { target, sourceSystem, dryRun: dryRun ? '1' : '0' },
        headers: fileNameHeader('pictures.zip'),
      }),
    source: (id: Id) => get(path`/migration/sources/${id}`),
    suggest: (id: Id, request: object) => get(path`/migration/sources/${id}/suggest`, toQuery(request)),
    // Takes the same arguments as `import` and differs only in the last path segment.
    dryRun: (id: Id, body: object) => post(path`/migration/sources/${id}/dry-run`, body),
    import: (id: Id, body: object) => post(path`/migration/sources/${id}/import`, body),
    batches: (request: object = {}) => get('/migration/batches', toQuery(request)),
    batch: (id: Id) => get(path`/migration/batches/${id}`),
    // The rows hang under their batch, so this needs the batch id and not the id of the source.
    rows: (batchId: Id, request: object = {}) => get(path`/migration/batches/${batchId}/rows`, toQuery(request)),

    /** Saved mappings. */
    profiles: collection('/migration/profiles', ['list', 'create', 'update', 'remove']),
    packages: {
      list: () => get('/migration/packages'),
      get: (id: Id) => get(path`/migration/packages/${id}`),
      upload: (file: FileBytes, fileName: string, packageId?: Id) =>
        post('/migration/packages', file, { query: { packageId }, headers: fileNameHeader(fileName) }),
      settings: (id: Id, changes: object) => patch(path`/migration/packages/${id}`, changes),
      sample: (packageId: Id, tableId: Id) => get(path`/migration/packages/${packageId}/tables/${tableId}/sample`),
      // Both ids are needed, as a table is addressed within its package.
      updateTable: (packageId: Id, tableId: Id, changes: object) =>
        patch(path`/migration/packages/${packageId}/tables/${tableId}`, changes),
      confirmTable: (packageId: Id, tableId: Id) =>
        post(path`/migration/packages/${packageId}/tables/${tableId}/confirm`),
      advise: (id: Id) => post(path`/migration/packages/${id}/advise`),
      plan: (id: Id) => post(path`/migration/packages/${id}/plan`),
      // Optional fields are left out of the body instead of being sent empty. For example,
      // approve(7) sends {}, approve(7, 3) sends { tableId: 3 } and approve(7, undefined, true)
      // sends { whole: true }. A `whole` of false is dropped just like a missing one.
      approve: (id: Id, tableId?: Id, whole?: boolean) =>
        post(path`/migration/packages/${id}/approve`, {
          ...(tableId && { tableId }),
          ...(whole === true && { whole }),
        }),
      // Pages count from 1 here, and leaving out the page asks for the first.
      result: (id: Id, page = 1) => get(path`/migration/packages/${id}/result`, { page }),
      // Reads the same address that `undo` posts to, so the verb alone separates the check from
      // the undo itself.
      undoCheck: (id: Id) => get(path`/migration/packages/${id}/undo`),
      undo: (id: Id) => post(path`/migration/packages/${id}/undo`),
      abandon: (id: Id) => post(path`/migration/packages/${id}/abandon`),
    },
    /** Live connections to other systems. */
    connections: {
      list: () => get('/migration/connections'),
      create: (body: object) => post('/migration/connections', body),
      test: (id: Id) => post(path`/migration/connections/${id}/test`),
      read: (id: Id) => post(path`/migration/connections/${id}/read`),
      forget: (id: Id) => post(path`/migration/connections/${id}/forget`),
    },
  }
}
