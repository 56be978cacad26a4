import childProcess from 'node:child_process'
import { chmodSync } from 'node:fs'
import Module, { createRequire } from 'node:module'
import { dirname, join, resolve } from 'node:path'
import { app } from './app'
import { electron } from './electron'
import { posesAsPackaged } from './options'

// Starts as Electron does: `electron [switches] folder`, where `-r script` loads a script before the program.

const args = process.argv.slice(2)
const scripts = args.filter((_, index) => args[index - 1] === '-r')
const folder = resolve(args.find(arg => !arg.startsWith('-') && !scripts.includes(arg)) ?? '.')
process.argv = [process.execPath, ...args]

const loader = Module as unknown as { _load(name: string, ...rest: unknown[]): unknown }
const load = loader._load
loader._load = function (name, ...rest) {
  return name === 'electron' ? electron : load.call(this, name, ...rest)
}

if (posesAsPackaged) poseAsWindows()

const require = createRequire(join(folder, 'package.json'))
for (const script of scripts) require(script)
app.run(folder, () => require(folder))

function poseAsWindows(): void {
  Object.defineProperty(process, 'platform', { value: 'win32' })
  Object.defineProperty(process, 'resourcesPath', { value: dirname(folder) })
  // Windows starts any file named .exe; here a downloaded installer still lacks the right to run.
  const { spawn } = childProcess
  childProcess.spawn = ((command: string, ...rest: []) => {
    if (command.startsWith('/') && command.endsWith('.exe')) chmodSync(command, 0o755)
    return spawn(command, ...rest)
  }) as typeof spawn
}
