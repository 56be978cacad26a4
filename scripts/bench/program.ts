import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Page } from 'playwright-core'
import { LOCALES } from '../../packages/i18n/src/languages'
import { endAll, enter, startCompany, startProgram } from '../../tests/helpers/program'
import type { Figure } from './figure'
import { benchRequests } from './requests'
import { benchStart } from './start'

const INES = 'ines@aldervane.example'

/** The page's first script with the one catalog it needs before it renders. */
export async function benchSize(): Promise<Figure[]> {
  const folder = 'out/renderer/assets'
  const html = await readFile('out/renderer/index.html', 'utf8')
  const scripts = (await readdir(folder)).filter(file => file.endsWith('.js'))
  const kilobytes = (files: string[]) =>
    Promise.all(files.map(async file => gzipSync(await readFile(join(folder, file))).length / 1000))
  const first = await kilobytes(scripts.filter(file => html.includes(file)))
  const catalogs = await kilobytes(scripts.filter(file => LOCALES.some(({ code }) => file.startsWith(`${code}-`))))
  if (catalogs.length !== LOCALES.length) throw new Error('The build does not hold one catalog for each language.')
  const value = first.reduce((sum, size) => sum + size, Math.max(...catalogs))
  return [{ name: 'First script of the page with its largest catalog, gzipped', value, unit: 'kB', atMost: 250 }]
}

/** Starting, signing in and asking, in the whole program on the sample company. */
export async function benchProgram(): Promise<Figure[]> {
  const company = await startCompany()
  try {
    const first = await startProgram({ company })
    const { page, dataDir } = first
    const click = await timeSignIn(page)
    const requests = await benchRequests(page, company)
    await first.quit()
    return [
      ...(await benchStart(company, dataDir)),
      { name: 'From a click on "Sign in" to the signed-in shell', value: click, unit: 'ms', atMost: 300 },
      ...requests,
    ]
  } finally {
    await endAll(company)
  }
}

/** The sample company answers within a millisecond or two, so all of this is the program's own time. */
async function timeSignIn(page: Page): Promise<number> {
  await page.evaluate(() => {
    addEventListener('click', () => performance.mark('click'), { capture: true, once: true })
    new MutationObserver((_changes, observer) => {
      if (!document.querySelector('[data-app-sidebar]')) return
      performance.mark('shell')
      observer.disconnect()
    }).observe(document, { childList: true, subtree: true })
  })
  await enter(page, INES)
  return page.evaluate(() => performance.measure('sign-in', 'click', 'shell').duration)
}
