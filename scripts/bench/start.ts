import { setTimeout as pause } from 'node:timers/promises'
import type { Page } from 'playwright-core'
import { newFolder, startProgram, type SampleCompany, type StartOptions } from '../../tests/helpers/program'
import { median, type Figure } from './figure'
import { usageOf } from './processes'

const STARTS = 15
const IDLE_RUNS = 3
/** Long enough for all that the page loads ahead once the start is over. */
const IDLE_AFTER_MS = 10_000

type Run = Awaited<ReturnType<typeof run>>

/**
 * The signed-in program of `dataDir` against an empty window of the same runtime. They start in turn and each pair
 * gives a ratio, so that whatever else the machine does weighs on both alike.
 */
export async function benchStart(company: SampleCompany, dataDir: string): Promise<Figure[]> {
  const emptyWindow = { company, folder: 'scripts/bench/empty-window', dataDir: await newFolder() }
  // The program's profile exists already, so the window gets its own made too.
  await run(emptyWindow, whenPainted, 0)
  const pairs: { empty: Run; program: Run }[] = []
  for (let i = 0; i < STARTS; i++) {
    const idleMs = i < IDLE_RUNS ? IDLE_AFTER_MS : 0
    pairs.push({
      empty: await run(emptyWindow, whenPainted, idleMs),
      program: await run({ company, dataDir }, whenListed, idleMs),
    })
  }
  const compare = (name: string, of: keyof Run, unit: Figure['unit'], atMost?: number, among = pairs): Figure[] => [
    { name, value: median(among.map(({ program }) => program[of])), unit },
    { name: '  an empty window', value: median(among.map(({ empty }) => empty[of])), unit },
    {
      name: '  over the empty window',
      value: median(among.map(({ program, empty }) => program[of] / empty[of])),
      unit: '×',
      atMost,
    },
  ]
  return [
    ...compare('From start to a usable list of conversations', 'ms', 'ms', 1.5),
    ...compare('Processor time of all processes until then', 'cpuMs', 'ms'),
    ...compare('Memory of all processes, signed in and idle', 'memoryMb', 'MB', 1.35, pairs.slice(0, IDLE_RUNS)),
  ]
}

async function run(options: StartOptions, whenUsable: (page: Page) => Promise<number>, idleMs: number) {
  const start = Date.now()
  const program = await startProgram(options)
  const ms = (await whenUsable(program.page)) - start
  const { pid } = program.app.process()
  const { cpuMs } = usageOf(pid)
  await pause(idleMs)
  const { memoryMb } = usageOf(pid)
  await program.quit()
  return { ms, cpuMs, memoryMb }
}

/** The moment, in the page, at which the conversations can be clicked; Playwright polls too seldom. */
function whenListed(page: Page): Promise<number> {
  return page.evaluate(
    () =>
      new Promise<number>(resolve => {
        const look = () => {
          const buttons = [...document.querySelectorAll('button')]
          if (buttons.some(({ textContent }) => textContent.includes('Kiln room'))) resolve(Date.now())
          else requestAnimationFrame(look)
        }
        look()
      }),
  )
}

/** The page's own record, because the empty window has painted long before Playwright can look at it. */
function whenPainted(page: Page): Promise<number> {
  return page.evaluate(
    () =>
      new Promise<number>(resolve => {
        new PerformanceObserver(entries => {
          const [paint] = entries.getEntriesByName('first-contentful-paint')
          if (paint) resolve(performance.timeOrigin + paint.startTime)
        }).observe({ type: 'paint', buffered: true })
      }),
  )
}
