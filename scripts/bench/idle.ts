import type { Page } from 'playwright-core'
import { closeWindow, endAll, signIn, startCompany, startProgram } from '../../tests/helpers/program'
import type { Figure } from './figure'

const MINUTES = 5

/** The polls behind pop-ups and rings, a minute. No other request about outside chat may be made while nobody looks. */
const OUTSIDE_POLLS: Record<string, number> = {
  'GET /meetings/chat/external/conversations': 4,
  'GET /meetings/chat/external/invitations': 2,
}

declare global {
  /** In the page: how often something on it changed. */
  var changes: number
}

/** What a signed-in program does while it waits in the notification area and nobody writes. */
export const benchIdle = (): Promise<Figure[]> => idle()

/** The same with an outside conversation open, whose history is polled every second while it is seen. */
export const benchIdleOutside = (): Promise<Figure[]> =>
  idle(async page => {
    await page.getByRole('button', { name: /^Carmen Ortiz/ }).click()
    await page.getByRole('log').getByText('How lovely').waitFor()
  })

async function idle(prepare?: (page: Page) => Promise<void>): Promise<Figure[]> {
  const company = await startCompany()
  try {
    const { app, page } = await startProgram({ company })
    await signIn(page, 'ines@aldervane.example')
    await page.getByRole('button', { name: /Autumn collection/ }).waitFor()
    await prepare?.(page)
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
      { name: 'Changes rendered on the page', value: await page.evaluate(() => changes), unit: '', atMost: 0 },
      { name: 'Work of the page, a minute', value: (grown('TaskDuration') * 1000) / MINUTES, unit: 'ms' },
      { name: 'Memory of the page', value: (after.JSHeapUsedSize ?? 0) / 1e6, unit: 'MB' },
      ...[...asked].map(([call, times]) => requestFigure(call, times)),
    ]
  } finally {
    await endAll(company)
  }
}

function requestFigure(call: string, times: number): Figure {
  const figure: Figure = { name: `${call}, a minute`, value: times / MINUTES, unit: '' }
  return call.includes('/external/') ? { ...figure, atMost: OUTSIDE_POLLS[call] ?? 0 } : figure
}
