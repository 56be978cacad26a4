import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { closeSync, openSync } from 'node:fs'
import { type AddressInfo, createServer, type Socket } from 'node:net'
import type { Duplex } from 'node:stream'

/**
 * Starts for a host under Wine what is made for Linux: Chromium, and the shell script that plays the installer. Gives the
 * port that the host connects to.
 */
export function serveOutside(winePrefix: string): Promise<number> {
  /** `Z:\tmp\parlo` is `/tmp/parlo`, and so is `\tmp\parlo`. */
  const onLinux = (text: string) =>
    text.replace(/(?:\b([A-Z]):)?(\\.*)/, (_, drive = 'Z', path: string) => {
      const root = drive === 'Z' ? '' : `${winePrefix}/drive_${drive.toLowerCase()}`
      return root + path.replaceAll('\\', '/')
    })
  /** By profile. A killed host's Chromium holds its own for a moment. */
  const ends = new Map<string | undefined, Promise<unknown>>()

  async function start(socket: Socket, begun: Buffer): Promise<void> {
    // The first line says what to start. More may follow: the host speaks to Chromium at once.
    const end = begun.indexOf('\n')
    const [host, log = '', command = '', ...args] = JSON.parse(begun.subarray(0, end).toString()) as string[]
    const profile = args.find(text => text.startsWith('--user-data-dir='))
    await ends.get(profile)
    const errors = openSync(log, 'a')
    const child = spawn(onLinux(command), args.map(onLinux), {
      stdio: ['ignore', 'ignore', errors, 'pipe', 'pipe'],
      detached: true,
    })
    closeSync(errors)
    ends.set(profile, once(child, 'exit'))
    const [input, output] = child.stdio.slice(3) as [Duplex, Duplex]
    for (const stream of [socket, input, output]) stream.on('error', () => {})
    // Whichever of the two dies, however abruptly, takes the other with it. Wine can leave a killed host's socket open.
    const watch = setInterval(() => isAlive(Number(host)) || input.destroy(), 100)
    child.on('exit', () => {
      clearInterval(watch)
      socket.end()
    })
    input.write(begun.subarray(end + 1))
    socket.pipe(input)
    output.pipe(socket)
  }

  const server = createServer(socket =>
    socket.once('data', (begun: Buffer) => {
      socket.pause()
      void start(socket, begun)
    }),
  )
  return new Promise(resolve => {
    server.listen(0, '127.0.0.1', () => resolve((server.address() as AddressInfo).port))
  })
}

function isAlive(pid: number): boolean {
  try {
    return process.kill(pid, 0)
  } catch {
    return false
  }
}
