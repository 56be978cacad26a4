import { afterAll, beforeAll, describe, expect, test } from 'vitest'
import { accessibilityFaults } from '../testing/axe'
import { type Gallery, startGallery } from './harness'

let gallery: Gallery
beforeAll(async () => {
  gallery = await startGallery()
})
afterAll(() => gallery?.close())

const context = { reducedMotion: 'reduce' } as const

describe.each(['light', 'dark'] as const)('names, roles and contrast hold, %s:', theme => {
  test('every control', async () => {
    const page = await gallery.open({ theme }, context)
    expect(await accessibilityFaults(page)).toEqual([])
    await page.close()
  })

  test('what opens over it', async () => {
    const page = await gallery.open({ theme, only: ['layers', 'menu', 'data-table'] }, context)
    const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
    for (const layer of ['Small dialog', 'Long text', 'Side panel', 'Document page']) {
      await press(layer)
      expect(await accessibilityFaults(page)).toEqual([])
      await page.keyboard.press('Escape')
    }
    await press('Cards')
    expect(await accessibilityFaults(page)).toEqual([])
    await press('Actions')
    expect(await accessibilityFaults(page, '[role=menu]')).toEqual([])
    await page.close()
  })
})

test('the gallery is quiet under the policy of the program', () => expect(gallery.errors).toEqual([]))
