import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { resolve } from 'node:path'
import { buildElectron } from '../dev/electron/build.mjs'

export const hasStandIn = process.platform === 'linux'

/** Runs the program on the stand-in for Electron's binary, which needs a Chromium only. */
export async function runOnStandIn(): Promise<void> {
  if (!hasStandIn) throw new Error('The stand-in for Electron runs on Linux only.')
  const folder = resolve('dist/electron')
  await buildElectron(folder)
  process.env.ELECTRON_OVERRIDE_DIST_PATH = folder
}

/** Electron itself, which is downloaded at first use; on Linux, the stand-in where the download fails. */
export async function runOnElectron(): Promise<void> {
  if (process.env.ELECTRON_OVERRIDE_DIST_PATH) return
  if (!existsSync('node_modules/electron/dist')) console.log("Fetching Electron's binary…")
  const installed = spawnSync(process.execPath, ['node_modules/electron/install.js'], { encoding: 'utf8' })
  if (installed.status === 0) return
  if (!hasStandIn) throw new Error(`Electron's binary could not be downloaded:\n${installed.stderr}`)
  const reason = /^\w*Error.*/m.exec(installed.stderr)?.[0] ?? 'no reason given'
  console.log(`Electron's binary can't be had here (${reason}): the program runs on a stand-in over Chromium.`)
  await runOnStandIn()
}
