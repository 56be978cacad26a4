import type { Page } from 'playwright-core'
import { INES } from '../../dev/company/people'
import { SIGNPOSTS } from '../../dev/company/signposts'
import { endAll, enter, startCompany, startProgram } from '../../tests/helpers/program'
import { type Figure, median } from './figure'
import { threadClock } from './thread'

const RUNS = 3
const LIMIT_MS = 150
/** Before each click, so that neither the last screen nor a pop-up's chime is counted in. */
const PAUSE_MS = 1_000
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

interface Opening {
  ms: number
  /** The page's main thread alone, which a busy machine stretches far less. */
  cpuMs: number
}

/**
 * Each screen's first opening in a fresh program, so that neither its data nor its layout is cached. The sample
 * company's own time, a few milliseconds, is counted in.
 */
export async function benchMeetings(): Promise<Figure[]> {
  const runs: Opening[][] = []
  for (let run = 0; run < RUNS; run++) runs.push(await openInTurn())
  return [...STEPS.map(([name]) => name), 'Dashboard, from its pop-up'].flatMap((name, at) => {
    const usual = (key: keyof Opening) => median(runs.map(openings => openings[at]?.[key] ?? Number.NaN))
    return [
      { name, value: usual('ms'), unit: 'ms', atMost: LIMIT_MS },
      { name: '  processor time of the main thread', value: usual('cpuMs'), unit: 'ms' },
    ]
  })
}

async function openInTurn(): Promise<Opening[]> {
  const company = await startCompany()
  try {
    const { page } = await startProgram({ company })
    await enter(page, 'ines@aldervane.example')
    const threadMs = await threadClock(page)
    const open = async (control: string, content: string): Promise<Opening> => {
      await page.waitForTimeout(PAUSE_MS)
      const before = await threadMs()
      const ms = await timeClick(page, control, content)
      return { ms, cpuMs: (await threadMs()) - before }
    }

    // Nobody clicks within the first two seconds, in which the program still starts.
    await page.waitForTimeout(1_500)
    const openings: Opening[] = []
    for (const [, control, content] of STEPS) openings.push(await open(control, content))

    // The program finds it with its second poll, a minute after the sign-in.
    company.platform.notify(INES, SIGNPOSTS.dashboard)
    const popUp = page.locator('section:not(main *) button', { hasText: 'Home' })
    await popUp.evaluate(button => button.setAttribute('data-bench', ''), undefined, { timeout: 70_000 })
    return [...openings, await open('[data-bench]', '[data-donut-total]')]
  } finally {
    await endAll(company)
  }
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
