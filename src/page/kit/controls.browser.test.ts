import type { BrowserContextOptions, Page } from 'playwright-core'
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest'
import { type Gallery, type GalleryView, startGallery } from '../../../dev/gallery/harness'

let gallery: Gallery
let page: Page
beforeAll(async () => {
  gallery = await startGallery(['menu', 'toasts', 'tabs', 'data-table'])
})
afterAll(() => gallery?.close())
afterEach(() => page?.close())

const open = async (section: string, view: GalleryView = {}, context?: BrowserContextOptions) => {
  page = await gallery.open({ only: [section], ...view }, context)
}
const button = (name: string) => page.getByRole('button', { name, exact: true })
const focused = () => page.evaluate(() => document.activeElement?.textContent?.trim())
const keys = async (...pressed: string[]) => {
  const seen: (string | undefined)[] = []
  for (const key of pressed) {
    await page.keyboard.press(key)
    seen.push(await focused())
  }
  return seen
}

describe('menu', () => {
  test('moves among what can be chosen and gives the focus back', async () => {
    await open('menu')
    await button('Actions').focus()
    expect(await keys('ArrowUp', 'ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowUp', 'Home', 'End')).toEqual([
      'Cancel meeting',
      'Share',
      'Copy',
      'Cancel meeting',
      'Copy',
      'Share',
      'Cancel meeting',
    ])
    await page.keyboard.press('Enter')
    expect(await page.getByRole('status').textContent()).toBe('cancel')
    expect(await focused()).toBe('Actions')
    await page.keyboard.press('Enter')
    await page.keyboard.press('Tab')
    expect(await page.getByRole('menu').count()).toBe(0)
    expect(await page.evaluate(() => document.activeElement?.getAttribute('aria-label'))).toBe('More')
  })

  test('closes on a press or a scroll outside it, and with nothing to choose on Escape', async () => {
    await open('menu')
    await page.evaluate(() => (document.body.style.height = '3000px'))
    await button('Actions').click()
    await page.mouse.click(900, 600)
    expect(await page.getByRole('menu').count()).toBe(0)
    await button('Actions').click()
    await page.mouse.wheel(0, 200)
    await page.getByRole('menu').waitFor({ state: 'detached' })
    expect(await focused()).toBe('Actions')
    await button('All off').click()
    await page.keyboard.press('ArrowDown')
    await page.keyboard.press('Escape')
    expect(await page.getByRole('menu').count()).toBe(0)
    expect(await focused()).toBe('All off')
  })

  test.each([undefined, 'rtl'] as const)('stays beside its button at every edge of the window (%s)', async dir => {
    await open('menu', dir ? { dir, lang: 'en' } : {})
    for (const [x, y] of [
      ['left', 'top'],
      ['right', 'top'],
      ['left', 'bottom'],
      ['right', 'bottom'],
    ] as const) {
      await button('Actions').evaluate(
        (element, place) => {
          const { style } = element.parentElement as HTMLElement
          style.cssText = ''
          Object.assign(style, { position: 'fixed', ...place })
        },
        { [x]: '2px', [y]: '2px' },
      )
      await button('Actions').click()
      const from = await button('Actions').boundingBox()
      const menu = await page.getByRole('menu').boundingBox()
      if (!from || !menu) throw new Error('Nothing to measure')
      expect(menu.x).toBeGreaterThanOrEqual(4)
      expect(menu.x + menu.width).toBeLessThanOrEqual(1276)
      expect(y === 'top' ? menu.y - (from.y + from.height) : from.y - (menu.y + menu.height)).toBeCloseTo(4, 0)
      await page.keyboard.press('Escape')
    }
  })
})

test('a tooltip shows on focus and goes on Escape, inside the window', async () => {
  await open('menu', {}, { viewport: { width: 420, height: 600 } })
  const tip = page.getByRole('tooltip').first()
  await button('top').focus()
  await expect.poll(() => tip.evaluate(element => getComputedStyle(element).opacity)).toBe('1')
  expect((await tip.boundingBox())?.x).toBeGreaterThanOrEqual(4)
  expect(await button('top').evaluate(element => element.getAttribute('aria-describedby'))).toBe(
    await tip.getAttribute('id'),
  )
  await page.keyboard.press('Escape')
  await expect.poll(() => tip.evaluate(element => getComputedStyle(element).opacity)).toBe('0')
})

test('toasts go by themselves unless they are meant to stay', async () => {
  page = await gallery.open({ only: ['toasts'] })
  await page.clock.install()
  const shown = page.getByRole('region', { name: 'Short messages' }).getByText('The meeting is planned.')
  await button('Show').click()
  await button('Show and keep').click()
  expect(await shown.count()).toBe(2)
  await page.clock.runFor(5100)
  await expect.poll(() => shown.count()).toBe(1)
  await page.getByRole('region', { name: 'Short messages' }).getByRole('button', { name: 'Close' }).click()
  expect(await shown.count()).toBe(0)
})

test('quick presses in one place go to one control: it takes each of them, and its heir none', async () => {
  await open('toasts')
  const toasts = page.getByRole('region', { name: 'Short messages' })
  const close = toasts.getByRole('button', { name: 'Close' })
  await button('Show and keep').click({ clickCount: 3 })
  expect(await close.count()).toBe(3)
  await close.first().click({ clickCount: 3 })
  expect(await close.count()).toBe(2)
})

test('tabs follow the reading direction and pass over what is off', async () => {
  await open('tabs')
  await page.getByRole('tab', { name: 'All' }).focus()
  expect(await keys('ArrowRight', 'ArrowRight', 'ArrowRight', 'ArrowLeft', 'Home')).toEqual([
    'Mine',
    'Shared',
    'All',
    'Shared',
    'All',
  ])
  await page.evaluate(() => (document.documentElement.dir = 'rtl'))
  expect(await keys('ArrowLeft')).toEqual(['Mine'])
  expect(await page.getByRole('tab', { selected: true }).textContent()).toBe('Mine')
})

test('the keyboard stays where a control is removed or switched off', async () => {
  await open('data-table')
  await button('Delete Autumn launch 1').press('Enter')
  expect(await focused()).toContain('Glaze review 2')
  await page.keyboard.press('Tab')
  await page.keyboard.press('Enter')
  expect(await focused()).toContain('Weekly production 3')
  await page.close()

  await open('tabs')
  await button('Previous page').press('Enter')
  await expect.poll(() => page.evaluate(() => document.activeElement?.localName)).toBe('li')
  await button('2').dispatchEvent('click')
  await expect.poll(() => page.evaluate(() => document.activeElement?.ariaLabel)).toBe('Previous page')
})

describe('data table', () => {
  test('a row leads to its record, a control in it does not', async () => {
    await open('data-table')
    const opened = page.getByRole('status').first()
    await button('Delete Autumn launch 1').click()
    await button('Delete Autumn launch 4').press('Enter')
    expect(await opened.textContent()).toBe('')
    await page.getByText('Kiln room').first().click()
    expect(await opened.textContent()).toBe('Glaze review 2')
    await page.getByRole('row', { name: /Weekly production 3/ }).press('Enter')
    expect(await opened.textContent()).toBe('Weekly production 3')
  })

  test('says how it is sorted', async () => {
    await open('data-table')
    await button('Minutes').click()
    const heads = await page.getByRole('table', { name: 'Meetings' }).locator('th').all()
    expect(await Promise.all(heads.map(head => head.getAttribute('aria-sort')))).toEqual([
      'none',
      'none',
      null,
      'ascending',
      null,
    ])
  })

  test('remembers the chosen view; a narrow window shows cards without changing it', async () => {
    await open('data-table')
    await button('Cards').click()
    expect(await page.getByRole('list', { name: 'Meetings' }).count()).toBe(1)
    expect(await page.evaluate(() => ({ ...localStorage }))).toEqual({
      'velto.tableView:gallery:gallery-meetings': 'grid',
    })
    await page.reload()
    await page.getByRole('list', { name: 'Meetings' }).waitFor()
    await button('List').click()
    await page.setViewportSize({ width: 600, height: 800 })
    await button('More actions').first().click()
    expect(await button('Delete Autumn launch 1').count()).toBe(1)
    expect(await page.getByRole('status').first().textContent()).toBe('')
    await page.setViewportSize({ width: 1280, height: 800 })
    await page.getByRole('table', { name: 'Meetings' }).waitFor()
  })

  test('a long list is all there for who scrolls to its end', async () => {
    await open('data-table', { rows: 400 })
    await page.mouse.move(600, 400)
    const scrollOn = async () => {
      await page.mouse.wheel(0, 4000)
      return page.getByRole('row', { name: /Autumn launch 400/ }).count()
    }
    await expect.poll(scrollOn).toBe(1)
    expect((await page.getByRole('columnheader', { name: 'Meeting' }).first().boundingBox())?.y).toBe(0)
  })
})
