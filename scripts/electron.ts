import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { resolve } from 'node:path'
import { buildElectron } from '../dev/electron/build.mjs'
import { installPrograms } from './set-up.mjs'

export const hasStandIn = process.platform === 'linux'

/** Runs the program on the stand-in for Electron's binary, which needs a Chromium only. */
export async function runOnStandIn(): Promise<void> {
  if (!hasStandIn) throw new Error('The stand-in for Electron runs on Linux only.')
  installPrograms('chromium')
  const folder = resolve('dist/electron')
  await buildElectron(folder)
  process.env.ELECTRON_OVERRIDE_DIST_PATH = folder
}

/** Downloads Electron's binary at first use, unless a variable names one. Gives null, or why it can't be had. */
export function installElectron(): string | null {
  if (process.env.ELECTRON_OVERRIDE_DIST_PATH) return whyNotStarting()
  if (!existsSync('node_modules/electron/dist')) console.log("Fetching Electron's binary…")
  const installed = spawnSync(process.execPath, ['node_modules/electron/install.js'], { encoding: 'utf8' })
  return installed.status === 0 ? whyNotStarting() : installed.stderr
}

/** Electron itself; on Linux, the stand-in where that can't be had or doesn't run. */
export async function runOnElectron(): Promise<void> {
  const failed = installElectron()
  if (failed === null) return
  if (!hasStandIn) throw new Error(`Electron's binary can't be had:\n${failed}`)
  const reason = /^.*(?:Error|error).*/m.exec(failed)?.[0] ?? 'no reason given'
  console.log(`Electron's binary can't be had here (${reason}): the program runs on a stand-in over Chromium.`)
  await runOnStandIn()
}

/** A bare Linux lacks libraries that the binary needs. */
function whyNotStarting(): string | null {
  const env = { ...process.env, ELECTRON_RUN_AS_NODE: '1' }
  const tried = spawnSync(process.execPath, ['node_modules/electron/cli.js', '--version'], { env, encoding: 'utf8' })
  return tried.status === 0 ? null : tried.stderr
}
