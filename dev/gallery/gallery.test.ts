import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import type { AxeResults } from 'axe-core'
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Gallery, startGallery } from './harness'

let gallery: Gallery
let axe = ''
beforeAll(async () => {
  axe = await readFile(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8')
  gallery = await startGallery()
}, 120_000)
afterAll(() => gallery?.close())

async function faults(page: Page, part = 'html') {
  // Colours are judged as they stand, not half way through a fade.
  await page.evaluate(() => Promise.all(document.getAnimations().map(animation => animation.finished.catch(() => {}))))
  await page.evaluate(axe)
  const { violations } = await page.evaluate(
    where => (window as unknown as { axe: { run(part: string): Promise<AxeResults> } }).axe.run(where),
    part,
  )
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(node => `${id}: ${node.html.slice(0, 160)} ${node.failureSummary}`),
  )
}

const context = { reducedMotion: 'reduce' } as const

test.each(['light', 'dark'] as const)(
  'names, roles and contrast hold in the whole gallery (%s)',
  async theme => {
    const page = await gallery.open({ theme }, context)
    expect(await faults(page)).toEqual([])
    for (const name of ['Small dialog', 'Long text', 'Side panel', 'Document page']) {
      await page.getByRole('button', { name, exact: true }).first().click()
      expect(await faults(page)).toEqual([])
      await page.keyboard.press('Escape')
    }
    await page.getByRole('button', { name: 'Actions', exact: true }).click()
    expect(await faults(page, '[role=menu]')).toEqual([])
    expect(gallery.errors).toEqual([])
  },
  120_000,
)
