import { chromium, type Page } from 'playwright-core'
import type { SampleCompany } from '../../dev/company/server'
import { findChromium } from '../../dev/testing/chromium'
import { median, type Figure } from './figure'

const ROUNDS = 300
const PARALLEL = 6

interface Road {
  median: number
  aSecond: number
}

/** One request through bridge and host, compared with a plain fetch to the same server, from a bare page of that server. */
export async function benchRequests(program: Page, company: SampleCompany): Promise<Figure[]> {
  const [session] = company.sessions.all()
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const bare = await browser.newPage()
    await bare.goto(`${company.origin}/config.json`)
    const headers = { Authorization: `Bearer ${session?.accessToken}` }
    const plain = () => timeRoad(bare, `fetch('/api/v1/auth/me', ${JSON.stringify({ headers })}).then(a => a.json())`)
    const current = await program.evaluate(async () => (await window.veltoParlo.getState()).session)
    const whole = () =>
      timeRoad(program, `veltoParlo.api({ id: 'b' + id++, method: 'GET', path: '/auth/me' }, ${current})`)
    await plain()
    await whole()
    const [fetched, asked] = [await plain(), await whole()]
    return [
      { name: 'A plain fetch', value: fetched.median, unit: 'ms' },
      { name: 'A request through bridge, checks, queue and transport', value: asked.median, unit: 'ms' },
      { name: '  over the plain fetch', value: asked.median / fetched.median, unit: '×', atMost: 2 },
      { name: 'Plain fetches a second', value: fetched.aSecond, unit: '' },
      { name: 'Requests a second', value: asked.aSecond, unit: '' },
    ]
  } finally {
    await browser.close()
  }
}

async function timeRoad(page: Page, request: string): Promise<Road> {
  const times = await page.evaluate<{ each: number[]; all: number }>(`(async () => {
    let id = Date.now()
    const each = []
    for (let i = 0; i < ${ROUNDS}; i++) {
      const start = performance.now()
      await ${request}
      each.push(performance.now() - start)
    }
    const start = performance.now()
    const lane = async () => { for (let i = 0; i < ${ROUNDS}; i++) await ${request} }
    await Promise.all(Array.from({ length: ${PARALLEL} }, lane))
    return { each, all: performance.now() - start }
  })()`)
  return { median: median(times.each), aSecond: (ROUNDS * PARALLEL * 1000) / times.all }
}
