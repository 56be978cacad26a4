import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import type { AxeResults } from 'axe-core'
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest'
import { type Gallery, startGallery } from './harness'

// axe-core is slow on the whole gallery.
vi.setConfig({ testTimeout: 120_000, hookTimeout: 120_000 })

let gallery: Gallery
let axe = ''
beforeAll(async () => {
  axe = await readFile(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8')
  gallery = await startGallery()
})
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

describe.each(['light', 'dark'] as const)('names, roles and contrast hold, %s:', theme => {
  test('every control', async () => {
    const page = await gallery.open({ theme }, context)
    expect(await faults(page)).toEqual([])
    await page.close()
  })

  test('what opens over it', async () => {
    const page = await gallery.open({ theme, only: ['layers', 'menu', 'data-table'] }, context)
    const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
    for (const layer of ['Small dialog', 'Long text', 'Side panel', 'Document page']) {
      await press(layer)
      expect(await faults(page)).toEqual([])
      await page.keyboard.press('Escape')
    }
    await press('Cards')
    expect(await faults(page)).toEqual([])
    await press('Actions')
    expect(await faults(page, '[role=menu]')).toEqual([])
    await page.close()
  })
})

test('the gallery is quiet under the policy of the program', () => expect(gallery.errors).toEqual([]))
