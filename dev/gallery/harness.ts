import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { type Browser, type BrowserContextOptions, type Page, chromium } from 'playwright-core'
import { type Plugin, type PreviewServer, build, preview } from 'vite'
import { findChromium } from '../testing/chromium'

const configFile = fileURLToPath(new URL('vite.config.ts', import.meta.url))

export interface GalleryView {
  /** Names of files in `sections/`; without it the whole gallery. */
  only?: string[]
  theme?: 'light' | 'dark'
  accent?: 'teal' | 'violet'
  dir?: 'rtl'
  /** Arabic in a mirrored gallery, English otherwise. */
  lang?: string
  density?: 'compact'
  /** Shows the side rail beside the sheet. */
  rail?: boolean
  /** How many records the data table shows. */
  rows?: number
}

export interface Gallery {
  /** A fresh page with the gallery on it, fonts loaded. */
  open(view?: GalleryView, context?: BrowserContextOptions): Promise<Page>
  /** What the pages opened so far wrote to their consoles as errors. */
  errors: string[]
  close(): Promise<void>
}

/** Leaves the other sections out of the build: a test of menus neither waits for nor breaks with them. */
function onlySections(names: string[]): Plugin {
  return {
    name: 'only-sections',
    enforce: 'pre',
    load(id) {
      const name = /\/gallery\/sections\/([^/]+)\.tsx$/.exec(id)?.[1]
      if (name && !names.includes(name)) return 'export const title = "", Section = () => null'
    },
  }
}

async function buildGallery(outDir: string, sections: string[] | undefined) {
  // A test runner's own setting would give React's development build, which takes several times as long to render.
  const { NODE_ENV } = process.env
  process.env['NODE_ENV'] = 'production'
  try {
    const plugins = sections ? [onlySections(sections)] : []
    await build({ configFile, logLevel: 'error', plugins, build: { outDir, reportCompressedSize: false } })
  } finally {
    if (NODE_ENV === undefined) delete process.env['NODE_ENV']
    else process.env['NODE_ENV'] = NODE_ENV
  }
}

/**
 * Builds the gallery, or the named files of `sections/`, into a folder of its own, serves it and starts a browser.
 * Call it once in a test file.
 */
export async function startGallery(sections?: string[]): Promise<Gallery> {
  const outDir = await mkdtemp(join(tmpdir(), 'gallery-'))
  let server: PreviewServer | undefined
  let browser: Browser | undefined
  const errors: string[] = []

  async function close() {
    await browser?.close()
    await server?.close()
    await rm(outDir, { recursive: true, force: true })
  }

  try {
    await buildGallery(outDir, sections)
    server = await preview({
      configFile,
      logLevel: 'error',
      build: { outDir },
      preview: { port: 0, host: '127.0.0.1' },
    })
    browser = await chromium.launch({ executablePath: findChromium() })
  } catch (error) {
    await close()
    throw error
  }

  const address = server.resolvedUrls?.local[0] ?? ''
  const running = browser

  async function open({ only, rail, rows, ...rest }: GalleryView = {}, context: BrowserContextOptions = {}) {
    const query = new URLSearchParams(rest)
    const chosen = only ?? sections
    if (chosen) query.set('only', chosen.join())
    if (rows) query.set('rows', String(rows))
    if (rail) query.set('rail', '')
    const page = await running.newPage({ viewport: { width: 1280, height: 800 }, locale: 'en-GB', ...context })
    page.on('console', message => {
      if (message.type() === 'error') errors.push(message.text())
    })
    page.on('pageerror', error => errors.push(String(error)))
    await page.goto(`${address}?${query}`)
    await page.locator('[data-section]').first().waitFor()
    await page.evaluate(() => document.fonts.ready)
    return page
  }

  return { open, errors, close }
}
