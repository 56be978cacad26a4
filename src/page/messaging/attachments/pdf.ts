import type { PDFDocumentProxy } from 'pdfjs-dist'
import { ignoreFailure } from '../../log'

const WORKER_URL = new URL('../../../../node_modules/pdfjs-dist/build/pdf.worker.min.mjs', import.meta.url)

const PDF_RENDER_TARGET_PX = 1400
const MAX_SCALE = 4
/** The main thread holds all drawing operations of a page. A dense map has some hundred thousand; many millions stall it. */
const MAX_OPERATIONS_A_PAGE = 2_000_000
/** An idle worker confirms the release of a document's fonts within this time; a busy one is not waited for. */
const RELEASE_MS = 100

/** CMaps for Asian encodings, standard fonts and image decoders. Each is a separate chunk, loaded on demand. */
const DATA = import.meta.glob<string>(
  [
    '../../../../node_modules/pdfjs-dist/cmaps/*.bcmap',
    '../../../../node_modules/pdfjs-dist/standard_fonts/*.{pfb,ttf}',
    '../../../../node_modules/pdfjs-dist/wasm/{openjpeg,jbig2}.wasm',
  ],
  { query: '?url&inline', import: 'default' },
)
const DATA_BY_NAME = new Map(Object.entries(DATA).map(([path, load]) => [path.replace(/^.*\//, ''), load]))

/** Serves the renderer's data from the bundle, because the content security policy forbids fetching it. */
class PageDataFactory {
  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    const load = DATA_BY_NAME.get(filename)
    if (!load) throw new Error(`No such data: ${filename}`)
    const address = await load()
    return Uint8Array.from(atob(address.slice(address.indexOf(',') + 1)), character => character.charCodeAt(0))
  }
}

export type PdfDocument = PDFDocumentProxy

export type PageOutcome = 'drawn' | 'tooComplex'

/** Of the worker's messages, only those with a run of drawing operations matter here. */
type WorkerMessage = MessageEvent<{ chunk?: { fnArray?: unknown[] } }>

const PORTS = new WeakMap<PdfDocument, Worker>()
const DRAWINGS = new WeakMap<PdfDocument, AbortController>()

/**
 * Parses the file in a worker of its own, so that no file can block the page. Aborting `closed` destroys the document
 * and ends the worker, also while the file is still being opened.
 */
export async function openPdf(bytes: Blob, closed: AbortSignal): Promise<PdfDocument> {
  const [{ getDocument, PDFWorker }, data] = await Promise.all([import('pdfjs-dist'), bytes.arrayBuffer()])
  closed.throwIfAborted()
  // Left to start the worker itself, the renderer would fall back to the main thread when that fails.
  const port = new Worker(WORKER_URL, { type: 'module' })
  const task = getDocument({
    data,
    worker: PDFWorker.create({ port, verbosity: 0 }),
    // Errors only: ordinary files cause many warnings.
    verbosity: 0,
    isEvalSupported: false,
    enableXfa: false,
    useWorkerFetch: false,
    BinaryDataFactory: PageDataFactory,
    // These only need to be set: `PageDataFactory` finds the data by file name.
    cMapUrl: 'cmaps/',
    standardFontDataUrl: 'fonts/',
    wasmUrl: 'wasm/',
  })
  return new Promise((resolve, reject) => {
    task.promise.then(document => {
      PORTS.set(document, port)
      resolve(document)
    }, reject)
    port.addEventListener('error', () => reject(new Error('The PDF worker failed.')))
    closed.addEventListener('abort', () => {
      task.destroy().catch(ignoreFailure('closing a PDF'))
      setTimeout(() => port.terminate(), RELEASE_MS)
      reject(closed.reason)
    })
  })
}

/** Renders the page at a size that is sharp at any width of the viewer. */
export const renderPdfPage = (document: PdfDocument, number: number, canvas: HTMLCanvasElement, zoom = 1) =>
  renderPdfPageAt(document, number, canvas, longerSide =>
    Math.min(MAX_SCALE, (PDF_RENDER_TARGET_PX / longerSide) * zoom),
  )

/**
 * `scaleFor` is told the page's longer side at scale 1. A document draws one page at a time: asking for another rejects
 * the one before, which would keep the worker busy.
 */
export async function renderPdfPageAt(
  document: PdfDocument,
  number: number,
  canvas: HTMLCanvasElement,
  scaleFor: (longerSide: number) => number,
): Promise<PageOutcome> {
  const drawing = new AbortController()
  DRAWINGS.get(document)?.abort()
  DRAWINGS.set(document, drawing)
  const page = await document.getPage(number)
  drawing.signal.throwIfAborted()
  const natural = page.getViewport({ scale: 1 })
  const scale = scaleFor(Math.max(natural.width, natural.height))
  const viewport = page.getViewport({ scale })
  const context = canvas.getContext('2d')
  if (!context) throw new Error('This browser cannot draw the PDF.')
  canvas.width = Math.ceil(viewport.width)
  canvas.height = Math.ceil(viewport.height)
  context.fillStyle = '#ffffff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  const task = page.render({ canvas, viewport })
  const cancel = () => task.cancel()
  let operations = 0
  const count = ({ data }: WorkerMessage) => {
    operations += data.chunk?.fnArray?.length ?? 0
    if (operations > MAX_OPERATIONS_A_PAGE) drawing.abort()
  }
  drawing.signal.addEventListener('abort', cancel)
  PORTS.get(document)?.addEventListener('message', count, { signal: drawing.signal })
  try {
    await task.promise
    return 'drawn'
  } catch (error) {
    if (operations > MAX_OPERATIONS_A_PAGE) return 'tooComplex'
    throw error
  } finally {
    drawing.signal.removeEventListener('abort', cancel)
    drawing.abort()
    page.cleanup()
  }
}
