import { writeFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { fileURLToPath } from 'node:url'
import { build, type Rolldown } from 'vite'

const STAMP = resolve('.cache/page-built')

/**
 * Builds the page again whenever one of its sources changes. Resolves after the first build, with the arguments that
 * make Electron reload its window after each later one. A change to the host still needs a restart.
 */
export async function watchPage(): Promise<string[]> {
  const options = { configFile: 'vite.config.mts', mode: 'production', logLevel: 'warn', build: { watch: {} } } as const
  const watcher = (await build(options)) as Rolldown.RolldownWatcher
  await new Promise<void>(built => {
    watcher.on('event', event => {
      if (event.code !== 'BUNDLE_END') return
      writeFileSync(STAMP, String(Date.now()))
      console.log(`The page was built in ${event.duration} ms.`)
      built()
    })
  })
  process.env.PAGE_BUILT_STAMP = STAMP
  return ['-r', fileURLToPath(new URL('./reload.cjs', import.meta.url))]
}
