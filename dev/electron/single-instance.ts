import { createHash } from 'node:crypto'
import { connect, createServer } from 'node:net'
import { resolve } from 'node:path'

/** Settles once the lock's holder has heard of this start: ended before, this process would take the news with it. */
export let told: Promise<unknown> = Promise.resolve()

/**
 * Holds the lock of a data folder, or tells its holder of this start and gives false. The lock is a socket without a
 * file: the system frees it with the process, however that ends.
 */
export function takeLock(userData: string, onOtherStart: () => void): boolean {
  const name = `\0electron-${createHash('sha256').update(resolve(userData)).digest('hex')}`
  const server = createServer(socket => {
    socket.destroy()
    onOtherStart()
  })
  server.on('error', () => {})
  server.listen(name)
  if (server.listening) {
    server.unref()
    return true
  }
  const socket = connect(name).on('error', () => {})
  // A holder that hangs hears nothing.
  socket.setTimeout(5000, () => socket.destroy())
  told = new Promise(resolve => socket.on('close', resolve))
  return false
}
