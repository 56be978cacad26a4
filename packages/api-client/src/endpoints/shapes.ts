import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type FileBytes, fileNameHeader, UPLOAD_TIMEOUT_MS } from './files'
import { type Id, path } from './path'
import { verbs } from './verbs'

export interface EmailOptions {
  to?: string
  locale?: string
  language?: string
}

export const emailBody = ({ to, locale, language }: EmailOptions) => ({ to, locale, ...(language && { language }) })

/** Few groups have every method of a shape, so each names those that it has. */
const withChoice =
  <Methods extends object>(shape: (base: string) => Methods) =>
  <Name extends keyof Methods>(base: string, names: Name[]) => {
    const methods = shape(base)
    return Object.fromEntries(names.map(name => [name, methods[name]])) as Pick<Methods, Name>
  }

/** The sets of methods that many areas repeat. `base` is the path of a collection. */
export function shapes(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)

  const collection = withChoice(base => ({
    list: (request: object = {}) => get(base, toQuery(request)),
    get: (id: Id) => get(base + path`/${id}`),
    create: (body: object) => post(base, body),
    update: (id: Id, changes: object) => patch(base + path`/${id}`, changes),
    remove: (id: Id) => del(base + path`/${id}`),
  }))

  /** `document` and `print` answer with data; `pdf` and `printPdf` with a file. */
  const printouts = withChoice(base => ({
    document: (id: Id, language?: string) => get(base + path`/${id}/document`, language ? { language } : undefined),
    pdf: (id: Id, locale?: string, language?: string) =>
      get<Blob>(base + path`/${id}/pdf`, { locale, language }, { binary: true }),
    print: (id: Id, language?: string) =>
      post(base + path`/${id}/print`, undefined, language ? { query: { language } } : undefined),
    printPdf: (id: Id, locale?: string, language?: string) =>
      post<Blob>(base + path`/${id}/print`, undefined, { query: { format: 'pdf', locale, language }, binary: true }),
    email: (id: Id, options: EmailOptions = {}) => post(base + path`/${id}/email`, emailBody(options)),
  }))

  /** The one picture of a person or a company. */
  const picture =
    (base: string) =>
    (id: Id, size = 'thumb') =>
      get<Blob>(base + path`/${id}/picture`, { size }, { binary: true })

  /** Pictures are listed and added under their item, and read from the area's store. Each area removes them its own way. */
  const pictures = (items: string, store: string) => ({
    capability: () => get(`${store}/capability`),
    list: (itemId: Id) => get(items + path`/${itemId}/pictures`),
    upload: (itemId: Id, file: FileBytes, caption = '') =>
      post(items + path`/${itemId}/pictures`, file, {
        headers: { 'X-Picture-Caption': encodeURIComponent(caption) },
        timeoutMs: 60_000,
      }),
    content: (pictureId: Id, size = 'display') =>
      get<Blob>(store + path`/${pictureId}/content`, { size }, { binary: true }),
  })

  /** Scanned papers, filed against documents. Each area detaches them its own way. */
  const scans = (base: string) => ({
    list: (documentId?: Id) => get(base, { documentId }),
    upload: (file: FileBytes, fileName: string, { documentId, note }: { documentId?: Id; note?: string | null } = {}) =>
      post(base, file, {
        query: { documentId },
        headers: { ...fileNameHeader(fileName), 'X-Scan-Note': encodeURIComponent(note ?? '') },
        timeoutMs: 60_000,
      }),
    content: (id: Id) => get<Blob>(base + path`/${id}/content`, undefined, { binary: true }),
    assign: (id: Id, documentId: Id) => post(base + path`/${id}/assign`, { documentId }),
  })

  /** The answer of `start` names the upload; the size of the chunks and their numbers are the caller's. */
  const chunkedMedia = (base: string) => ({
    list: (kind?: string) => get(base, { kind }),
    start: (body: object) => post(`${base}/uploads`, body),
    chunk: (uploadId: Id, seq: number, bytes: FileBytes) =>
      post(base + path`/uploads/${uploadId}/chunks`, bytes, {
        query: { seq: String(seq) },
        timeoutMs: UPLOAD_TIMEOUT_MS,
      }),
    finish: (uploadId: Id, coverId?: Id) =>
      post(base + path`/uploads/${uploadId}/finish`, coverId ? { coverId } : {}, { timeoutMs: 180_000 }),
    remove: (id: Id) => post(base + path`/${id}/delete`),
  })

  const purchaseOrders = (base: string) => ({
    ...collection(base, ['list', 'get', 'create', 'update']),
    confirm: (id: Id) => post(base + path`/${id}/confirm`),
    cancel: (id: Id, reason: string) => post(base + path`/${id}/cancel`, { reason }),
    receive: (id: Id, body: object) => post(base + path`/${id}/receipts`, body),
    receipts: (id: Id) => get(base + path`/${id}/receipts`),
    postReceipt: (id: Id, receiptId: Id) => post(base + path`/${id}/receipts/${receiptId}/post`),
    bill: (id: Id, body: object) => post(base + path`/${id}/bills`, body),
    bills: (id: Id) => get(base + path`/${id}/bills`),
    chain: (id: Id) => get(base + path`/${id}/chain`),
  })

  return { collection, printouts, picture, pictures, scans, chunkedMedia, purchaseOrders }
}
