import type { Page } from 'playwright-core'
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest'
import { type Gallery, type GalleryView, startGallery } from '../../../dev/gallery/harness'
import { longestCssDurationMs } from './layers/layers'

let gallery: Gallery
let page: Page
beforeAll(async () => {
  gallery = await startGallery(['layers'])
})
afterAll(() => gallery?.close())
afterEach(() => page?.close())

const open = async (view: GalleryView = {}) => {
  page = await gallery.open({ only: ['layers'], ...view })
}
const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
const focused = () =>
  page.evaluate(() => {
    const element = document.activeElement
    return element?.getAttribute('aria-label') ?? element?.textContent?.trim()
  })
const tab = async (key = 'Tab') => {
  await page.keyboard.press(key)
  return focused()
}

test('Tab goes round the dialog and the side rail, both ways', async () => {
  await open({ rail: true })
  await press('Small dialog')
  expect(await focused()).toBe('Close')
  const dialog = page.getByRole('dialog', { name: 'Cancel the meeting?' })
  expect(await dialog.getAttribute('aria-modal')).toBeNull()
  const round = [await tab(), await tab(), await tab(), await tab(), await tab()]
  expect(round).toEqual(['Keep it', 'Cancel meeting', 'Chat', 'Calendar', 'Close'])
  expect(await tab('Shift+Tab')).toBe('Calendar')

  // A call that rings meanwhile.
  await page.evaluate(() =>
    document.body.insertAdjacentHTML('beforeend', '<p data-above-layers><button>Answer</button>'),
  )
  expect([await tab(), await tab(), await tab('Shift+Tab')]).toEqual(['Answer', 'Close', 'Answer'])
  expect(await tab('Shift+Tab')).toBe('Calendar')

  await page.keyboard.press('Escape')
  expect(await focused()).toBe('Small dialog')
  await dialog.waitFor({ state: 'detached' })
})

test('without a rail the dialog is modal and keeps the keyboard, also after a click on plain text', async () => {
  await open()
  await press('Small dialog')
  const dialog = page.getByRole('dialog')
  expect(await dialog.getAttribute('aria-modal')).toBe('true')
  expect(await tab('Shift+Tab')).toBe('Cancel meeting')
  expect(await tab()).toBe('Close')
  await dialog.getByText('Autumn launch review').click()
  await page.keyboard.press('Escape')
  await dialog.waitFor({ state: 'detached' })
})

test('a title stands at the same height with a line beneath it as without', async () => {
  await open()
  const titleTops = []
  for (const name of ['Small dialog', 'Large dialog']) {
    await press(name)
    titleTops.push(
      await page
        .getByRole('dialog')
        .locator('h2')
        .evaluate((title: HTMLElement) => title.offsetTop),
    )
    await page.keyboard.press('Escape')
    await page.getByRole('dialog').waitFor({ state: 'detached' })
  }
  expect(titleTops).toEqual([16, 16])
})

test('only the top layer is alive, and each gives the focus back to the one beneath', async () => {
  await open({ rail: true })
  await page.evaluate(() => (document.body.style.overflow = 'scroll'))
  await press('Side panel')
  expect(await focused()).toBe('Print')
  await press('Share')
  const depths = () =>
    page
      .locator('[data-drawer-layer], [data-modal-layer]')
      .evaluateAll(layers =>
        layers.map(layer => [
          (layer as HTMLElement).style.getPropertyValue('--layer-depth'),
          (layer as HTMLElement).inert,
        ]),
      )
  expect(await depths()).toEqual([
    ['0', true],
    ['1', false],
  ])
  await page.keyboard.press('Escape')
  expect(await focused()).toBe('Share')
  expect((await depths())[0]).toEqual(['0', false])
  expect(await page.evaluate(() => document.body.style.overflow)).toBe('hidden')
  await page.keyboard.press('Escape')
  expect(await focused()).toBe('Side panel')
  expect(await page.evaluate(() => document.body.style.overflow)).toBe('scroll')
})

test('a dialog that opens as another closes gives the focus back to what lies beneath both', async () => {
  await open()
  await press('Small dialog')
  await press('Cancel meeting')
  expect(await focused()).toBe('Tell them why')
  await page.keyboard.press('Escape')
  expect(await focused()).toBe('Small dialog')
})

test('Escape closes one thing at a time, and none while a word is being composed', async () => {
  await open()
  await press('Side panel')
  await press('Actions')
  await page.keyboard.press('Escape')
  expect(await page.getByRole('menu').count()).toBe(0)
  expect(await focused()).toBe('Actions')
  expect(await page.getByRole('dialog').count()).toBe(1)

  await press('Share')
  await page
    .getByLabel('With whom')
    .evaluate(field =>
      field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, isComposing: true })),
    )
  await page.waitForTimeout(200)
  expect(await page.getByRole('dialog').count()).toBe(2)
})

test('a dialog whose opener has gone or is off leaves the keyboard at that place', async () => {
  const opener = () => page.getByText('Large dialog', { exact: true })
  const firstInFocus = () => page.evaluate(() => document.activeElement?.firstElementChild?.textContent)
  const close = async () => {
    await page.keyboard.press('Escape')
    await page.getByRole('dialog').waitFor({ state: 'detached' })
  }
  await open()
  await press('Large dialog')
  await opener().evaluate((button: HTMLButtonElement) => (button.disabled = true))
  await close()
  expect(await firstInFocus()).toBe('Small dialog')
  await opener().evaluate((button: HTMLButtonElement) => (button.disabled = false))
  await expect.poll(focused).toBe('Large dialog')

  await press('Large dialog')
  await opener().evaluate(button => button.remove())
  await close()
  expect(await firstInFocus()).toBe('Small dialog')
  await page.close()

  await open()
  await opener().evaluate(button => button.addEventListener('click', () => button.remove()))
  await press('Large dialog')
  await close()
  expect(await firstInFocus()).toBe('Small dialog')
})

test('a dialog opened from a menu gives the focus back to the menu button', async () => {
  await open()
  await press('Side panel')
  await press('Actions')
  await page.getByRole('menuitem', { name: 'Delete' }).click()
  expect(await page.getByRole('dialog', { name: 'Share the note' }).count()).toBe(1)
  await page.keyboard.press('Escape')
  expect(await focused()).toBe('Actions')
})

test('a click beside the panel closes it, also above a rail that starts lower', async () => {
  await open({ rail: true })
  await page.locator('[data-app-sidebar]').evaluate(rail => (rail.style.marginTop = '40px'))
  await press('Side panel')
  await page.locator('[data-drawer-backdrop=header]').click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await press('Side panel')
  await page.locator('[data-drawer-backdrop=content]').click({ position: { x: 20, y: 300 } })
  await page.getByRole('dialog').waitFor({ state: 'detached' })
})

test('layers start at the rail in mirrored pages too', async () => {
  await open({ rail: true, dir: 'rtl' })
  await press('Side panel')
  const places = async () => {
    const layer = await page.locator('[data-drawer-layer]').boundingBox()
    const panel = await page.getByRole('dialog').boundingBox()
    return [layer?.x, layer?.width, panel?.x]
  }
  // The panel slides in.
  await expect.poll(places).toEqual([0, 1280 - 84, 0])
})

test('a document page starts at its heading and shows what its paper puts beside it', async () => {
  await open()
  await press('Document page')
  expect(await focused()).toBe('Glaze review')
  expect(await page.getByRole('complementary', { name: 'Glaze review' }).textContent()).toContain('Two people')
  expect(await tab('Shift+Tab')).toBe('Close')
  expect(await tab('Shift+Tab')).toBe('Print')
  await page.keyboard.press('Escape')
  expect(await focused()).toBe('Document page')
})

test('a document page inside a region leaves the rest of the screen in use', async () => {
  page = await gallery.open({ only: ['layers'], rail: true })
  const regions = await page.evaluate(() => {
    const [rail, main] = [document.querySelector('nav'), document.querySelector('main')]
    for (const region of [rail, main]) region?.setAttribute('data-layer-covered', '')
    main?.setAttribute('data-document-page-host', '')
    return { rail: rail?.offsetWidth, main: main?.offsetWidth }
  })
  await press('Document page')
  const inert = () => page.evaluate(() => ['nav', 'main'].map(name => document.querySelector<HTMLElement>(name)?.inert))
  expect(await inert()).toEqual([false, true])
  const box = await page.locator('[data-document-page]').boundingBox()
  expect([box?.x, box?.width]).toEqual([regions.rail, regions.main])
  await page.keyboard.press('Escape')
  expect(await inert()).toEqual([false, false])
})

test.each([
  ['0.2s, 150ms', 200],
  ['', 0],
  ['auto', 0],
])('the longest of "%s"', (text, ms) => expect(longestCssDurationMs(text)).toBe(ms))
