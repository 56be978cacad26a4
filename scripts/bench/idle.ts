import { closeWindow, endAll, signIn, startCompany, startProgram } from '../../tests/program'
import type { Figure } from './figure'

const MINUTES = 5

declare global {
  /** In the page: how often something on it changed. */
  var changes: number
}

/** What a signed-in program does while it waits in the notification area and nobody writes. */
export async function benchIdle(): Promise<Figure[]> {
  const company = await startCompany()
  try {
    const { app, page } = await startProgram({ company })
    await signIn(page, 'ines@aldervane.example')
    await page.getByRole('button', { name: /Autumn collection/ }).waitFor()
    await closeWindow(app)
    await page.waitForTimeout(5_000)

    const devtools = await page.context().newCDPSession(page)
    await devtools.send('Performance.enable')
    const measure = async () => {
      const { metrics } = await devtools.send('Performance.getMetrics')
      return Object.fromEntries(metrics.map(({ name, value }) => [name, value]))
    }
    // Chromium lays a hidden page out anew when it frees memory, so layouts say nothing about the program.
    await page.evaluate(() => {
      globalThis.changes = 0
      const observer = new MutationObserver(records => (globalThis.changes += records.length))
      observer.observe(document, { subtree: true, childList: true, characterData: true, attributes: true })
    })
    const calls = company.requests.length
    const before = await measure()
    await page.waitForTimeout(MINUTES * 60_000)
    const after = await measure()
    const grown = (name: string) => (after[name] ?? 0) - (before[name] ?? 0)
    const asked = new Map<string, number>()
    for (const call of company.requests.slice(calls)) asked.set(call, (asked.get(call) ?? 0) + 1)
    return [
      { name: 'Changes drawn on the page', value: await page.evaluate(() => changes), unit: '', atMost: 0 },
      { name: 'Work of the page, a minute', value: (grown('TaskDuration') * 1000) / MINUTES, unit: 'ms' },
      { name: 'Memory of the page', value: (after.JSHeapUsedSize ?? 0) / 1e6, unit: 'MB' },
      ...[...asked].map(([call, times]) => ({
        name: `${call}, a minute`,
        value: times / MINUTES,
        unit: '' as const,
      })),
    ]
  } finally {
    await endAll(company)
  }
}
