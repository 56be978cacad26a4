import type { CDPSession, Page } from 'playwright-core'

export async function metric(devtools: CDPSession, wanted: string): Promise<number> {
  const { metrics } = await devtools.send('Performance.getMetrics')
  return metrics.find(({ name }) => name === wanted)?.value ?? Number.NaN
}

/** The processor time of the page's main thread so far, in ms. A busy machine stretches it far less than the clock's. */
export async function threadClock(page: Page): Promise<() => Promise<number>> {
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Performance.enable')
  return async () => 1000 * (await metric(devtools, 'ThreadTime'))
}
