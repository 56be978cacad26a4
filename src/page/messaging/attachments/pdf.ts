import type { PDFDocumentProxy } from 'pdfjs-dist'

const RENDER_TARGET_PX = 1400
const MAX_SCALE = 4

/** Tables for Asian encodings, the standard fonts and picture decoders. Each is a script of its own until a file needs it. */
const DATA = import.meta.glob<string>(
  [
    '../../../../node_modules/pdfjs-dist/cmaps/*.bcmap',
    '../../../../node_modules/pdfjs-dist/standard_fonts/*.{pfb,ttf}',
    '../../../../node_modules/pdfjs-dist/wasm/{openjpeg,jbig2}.wasm',
  ],
  { query: '?url&inline', import: 'default' },
)
const DATA_BY_NAME = new Map(Object.entries(DATA).map(([path, load]) => [path.replace(/^.*\//, ''), load]))

/** The renderer would fetch its data, which the page's policy forbids. */
class PageDataFactory {
  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    const load = DATA_BY_NAME.get(filename)
    if (!load) throw new Error(`No such data: ${filename}`)
    const address = await load()
    return Uint8Array.from(atob(address.slice(address.indexOf(',') + 1)), character => character.charCodeAt(0))
  }
}

async function importRenderer() {
  // The policy allows no workers: with its worker's code at hand, the renderer runs it in the page.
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
    // Errors only: what it warns of, every second file has.
    verbosity: 0,
    isEvalSupported: false,
    enableXfa: false,
    useWorkerFetch: false,
    BinaryDataFactory: PageDataFactory,
    // Only their presence counts: the factory finds the data by name.
    cMapUrl: 'cmaps/',
    standardFontDataUrl: 'fonts/',
    wasmUrl: 'wasm/',
  }).promise
}

/** Draws the page at a size that is sharp at any width of the viewer. */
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
