import type { Page } from 'playwright-core'
import { INES } from '../../dev/company/people'
import { SIGNPOSTS } from '../../dev/company/signposts'
import { endAll, enter, startCompany, startProgram } from '../../tests/program'
import { type Figure, median } from './figure'

const RUNS = 3
const LIMIT_MS = 150
const HREF = '/app/meetings'

/** A screen, what is clicked to open it, and what shows once its data is there. */
const STEPS = [
  ['Upcoming meetings', `nav a[href="${HREF}/upcoming"]`, '[data-meetings-list] tbody a'],
  ['Minutes', '[role=tab]:nth-of-type(2)', '[data-minutes-list] tbody a'],
  ['Agendas', '[role=tab]:nth-of-type(3)', '[data-agendas-list] a'],
  ['Action items', `a[href="${HREF}/action-items"]`, '[data-actions-list] tbody a'],
  ['A meeting', `a[href="${HREF}/upcoming/glaze-review"]`, '[data-agenda-item]'],
  ['Calendar', `nav a[href="${HREF}/calendar"]`, '[data-day] a'],
] as const

/**
 * Each screen's first opening in a fresh program, so that neither its data nor its layout is cached. The sample
 * company's own time, a few milliseconds, is counted in.
 */
export async function benchMeetings(): Promise<Figure[]> {
  const company = await startCompany()
  try {
    const runs: { page: Page; times: number[] }[] = []
    for (let run = 0; run < RUNS; run++) {
      const { page } = await startProgram({ company })
      await enter(page, 'ines@aldervane.example')
      runs.push({ page, times: await openInTurn(page) })
    }
    // Each program finds it with its second poll, a minute after its sign-in.
    company.platform.notify(INES, SIGNPOSTS.dashboard)
    await Promise.all(runs.map(async ({ page, times }) => times.push(await openDashboard(page))))
    return [...STEPS.map(([name]) => name), 'Dashboard, from its pop-up'].map((name, at) => ({
      name,
      value: median(runs.map(({ times }) => times[at] ?? Number.NaN)),
      unit: 'ms',
      atMost: LIMIT_MS,
    }))
  } finally {
    await endAll(company)
  }
}

async function openInTurn(page: Page): Promise<number[]> {
  const times: number[] = []
  // Nobody clicks within the first two seconds, in which the program still starts.
  await page.waitForTimeout(1_500)
  for (const [, control, content] of STEPS) {
    await page.waitForTimeout(1_000)
    times.push(await timeClick(page, control, content))
  }
  return times
}

async function openDashboard(page: Page): Promise<number> {
  const popUp = page.locator('section:not(main *) button', { hasText: 'Home' })
  await popUp.evaluate(button => button.setAttribute('data-bench', ''), undefined, { timeout: 70_000 })
  return timeClick(page, '[data-bench]', '[data-donut-total]')
}

/** From the click to the end of the frame that shows the content. */
const timeClick = (page: Page, control: string, content: string): Promise<number> =>
  page.evaluate(
    async ([clicked, awaited]) => {
      const start = performance.now()
      document.querySelector<HTMLElement>(clicked)!.click()
      for (let isThere = false; !isThere;) {
        if (performance.now() - start > 10_000) throw new Error(`No ${awaited} in sight`)
        await new Promise(requestAnimationFrame)
        isThere = document.querySelector(awaited) !== null
      }
      await new Promise(resolve => setTimeout(resolve))
      return performance.now() - start
    },
    [control, content] as const,
  )
