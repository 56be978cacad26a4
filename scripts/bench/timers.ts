import { spawn } from 'node:child_process'
import { resolve } from 'node:path'
import { text } from 'node:stream/consumers'
import { endAll, newFolder } from '../../tests/helpers/program'
import type { Figure } from './figure'

/** Not through Playwright, which switches Chromium's throttling off by itself. */
export async function benchTimers(): Promise<Figure[]> {
  const args = ['node_modules/electron/cli.js', '-r', resolve('scripts/bench/timers-probe.cjs'), '.']
  const env = { ...process.env, VELTO_PARLO_DATA_DIR: await newFolder() }
  try {
    const program = spawn(process.execPath, args, { env, stdio: ['ignore', 'pipe', 'inherit'] })
    const { hidden, ticks } = JSON.parse(await text(program.stdout)) as { hidden: boolean; ticks: number }
    if (!hidden) throw new Error('The page was not hidden.')
    return [{ name: 'Period of a 100 ms timer in the sixth minute', value: 60_000 / ticks, unit: 'ms', atMost: 110 }]
  } finally {
    await endAll()
  }
}
