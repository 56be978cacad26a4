import type { PDFDocumentProxy } from 'pdfjs-dist'

const RENDER_TARGET_PX = 1400
const MAX_SCALE = 4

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

async function importRenderer() {
  // The content security policy forbids workers; given this global, the renderer runs on the main thread.
  // @ts-expect-error -- the package describes its main module only
  const worker: unknown = await import('pdfjs-dist/build/pdf.worker.mjs')
  Object.assign(globalThis, { pdfjsWorker: worker })
  return import('pdfjs-dist')
}

let renderer: ReturnType<typeof importRenderer> | undefined

export type PdfDocument = PDFDocumentProxy

export async function openPdf(bytes: Blob): Promise<PdfDocument> {
  renderer ??= importRenderer()
  const { getDocument } = await renderer
  return getDocument({
    data: new Uint8Array(await bytes.arrayBuffer()),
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
  }).promise
}

/** Renders the page at a size that is sharp at any width of the viewer. */
export async function renderPdfPage(document: PdfDocument, number: number, canvas: HTMLCanvasElement, zoom = 1) {
  const page = await document.getPage(number)
  const natural = page.getViewport({ scale: 1 })
  const scale = Math.min(MAX_SCALE, (RENDER_TARGET_PX / Math.max(natural.width, natural.height)) * zoom)
  const viewport = page.getViewport({ scale })
  const context = canvas.getContext('2d')
  if (!context) throw new Error('This browser cannot draw the PDF.')
  canvas.width = Math.ceil(viewport.width)
  canvas.height = Math.ceil(viewport.height)
  context.fillStyle = '#ffffff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  await page.render({ canvas, viewport }).promise
  page.cleanup()
}
