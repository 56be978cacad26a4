import { spawnSync } from 'node:child_process'
import { resolve } from 'node:path'
import { buildElectron } from '../dev/electron/build.mjs'

/** Runs the program on the stand-in for Electron's binary, which needs a Chromium only. */
export async function runOnStandIn(): Promise<void> {
  const folder = resolve('dist/electron')
  await buildElectron(folder)
  process.env.ELECTRON_OVERRIDE_DIST_PATH = folder
}

/** Electron itself, which is downloaded at first use; the stand-in where the download fails. */
export async function runOnElectron(): Promise<void> {
  if (process.env.ELECTRON_OVERRIDE_DIST_PATH) return
  const installed = spawnSync(process.execPath, ['node_modules/electron/install.js'], { stdio: 'ignore' })
  if (installed.status === 0) return
  console.log("Electron's binary can't be had here: the program runs on a stand-in over Chromium.")
  await runOnStandIn()
}
