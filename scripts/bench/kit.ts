import type { Page } from 'playwright-core'
import { startGallery } from '../../dev/gallery/harness'
import { median, type Figure } from './figure'

/** From a press to the frame that shows its answer, without the wait for the next animation frame. */
async function pressTime(page: Page, role: 'button' | 'tab', names: string[], runs: number): Promise<number> {
  const times: number[] = []
  for (let run = 0; run < runs; run++) {
    const name = names[run % names.length] ?? ''
    const time = await page.getByRole(role, { name, exact: true }).evaluate(async element => {
      const start = performance.now()
      ;(element as HTMLElement).click()
      // React renders at the end of the event; reading a size makes the browser lay the page out at once.
      await Promise.resolve()
      document.body.getBoundingClientRect()
      const drawn = performance.now() - start
      await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
      return drawn
    })
    times.push(time)
  }
  return median(times)
}

/** The kit's own figures, measured on its gallery. */
export async function benchKit(): Promise<Figure[]> {
  const gallery = await startGallery(['data-table', 'menu', 'tabs'])
  try {
    const table = await gallery.open({ only: ['data-table'], density: 'compact', rows: 1000 })
    const rows: number[] = []
    for (let run = 0; run < 9; run++) {
      await pressTime(table, 'button', ['Cards'], 1)
      rows.push(await pressTime(table, 'button', ['List'], 1))
    }
    const controls = await gallery.open({ only: ['menu', 'tabs'], density: 'compact' })
    const menu = await pressTime(controls, 'button', ['Actions'], 21)
    const tab = await pressTime(controls, 'tab', ['Mine', 'All'], 20)
    const frame = 1000 / 60
    return [
      { name: 'A table of 1,000 rows appears', value: median(rows), unit: 'ms', atMost: 100 },
      { name: 'A press opens or closes a menu', value: menu, unit: 'ms', atMost: frame },
      { name: 'A press chooses a tab', value: tab, unit: 'ms', atMost: frame },
    ]
  } finally {
    await gallery.close()
  }
}
