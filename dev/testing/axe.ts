import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import type { AxeResults } from 'axe-core'
import type { Page } from 'playwright-core'

const AXE = createRequire(import.meta.url).resolve('axe-core/axe.min.js')

/** What axe-core finds wrong with the page, or with the part that a selector names: one line for each fault. */
export async function accessibilityFaults(page: Page, part = 'html'): Promise<string[]> {
  // Colours are judged as they stand, not half way through a fade. Spinners and placeholders never finish.
  await page.evaluate(() => {
    const ending = document.getAnimations().filter(({ effect }) => effect?.getTiming().iterations !== Infinity)
    return Promise.all(ending.map(animation => animation.finished.catch(() => {})))
  })
  await page.evaluate(await readFile(AXE, 'utf8'))
  const { violations } = await page.evaluate(
    where => (window as unknown as { axe: { run(part: string): Promise<AxeResults> } }).axe.run(where),
    part,
  )
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(node => `${id}: ${node.html.slice(0, 160)} ${node.failureSummary}`),
  )
}
