import childProcess, { type ChildProcess } from 'node:child_process'
import { createHash } from 'node:crypto'
import { EventEmitter } from 'node:events'
import net, { Server, Socket } from 'node:net'

// What the stand-in's host lacks under Wine. It is loaded before the stand-in.

const { CHROMIUM_PORT, HOST_ERRORS, GIVEN_APPDATA } = process.env
if (GIVEN_APPDATA) process.env.APPDATA = GIVEN_APPDATA

const { spawn } = childProcess
const { connect } = net

/** `chromium.ts` starts it, outside Wine. */
function startChromium(command: string, switches: string[]): ChildProcess {
  const socket = connect(Number(CHROMIUM_PORT), '127.0.0.1')
  socket.write(`${JSON.stringify([HOST_ERRORS, command, ...switches])}\n`)
  const chromium = Object.assign(new EventEmitter(), { stdio: [null, null, null, socket, socket] })
  socket.on('error', () => {}).on('close', () => chromium.emit('exit', 0))
  return chromium as unknown as ChildProcess
}
childProcess.spawn = ((command: string, args: string[], options: object) =>
  args?.includes('--remote-debugging-pipe')
    ? startChromium(command, args)
    : spawn(command, args, options)) as typeof spawn

// Wine can't connect a socket that has been told to keep itself alive.
const { setKeepAlive } = Socket.prototype
Socket.prototype.setKeepAlive = function (...given) {
  return this.connecting ? this : setKeepAlive.apply(this, given)
}

// A socket with a name and no file, which the system frees with its process, is a port here.
const atPort = (where: unknown) =>
  typeof where === 'string' ? 20_000 + (createHash('sha256').update(where).digest().readUInt16LE() % 12_000) : where
const { listen } = Server.prototype
Server.prototype.listen = function (this: Server, where: unknown, ...rest: []) {
  return listen.call(this, atPort(where), ...rest)
} as typeof listen
net.connect = ((where: unknown, ...rest: []) => connect(atPort(where) as number, ...rest)) as typeof connect
