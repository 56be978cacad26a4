import childProcess, { type ChildProcess } from 'node:child_process'
import { createHash } from 'node:crypto'
import { EventEmitter } from 'node:events'
import net, { Server, Socket } from 'node:net'

// What the stand-in's host lacks under Wine. It is loaded before the stand-in.

const { OUTSIDE_PORT, HOST_PID, HOST_ERRORS, GIVEN_APPDATA } = process.env
if (GIVEN_APPDATA) process.env.APPDATA = GIVEN_APPDATA

const { spawn } = childProcess
const { connect } = net

/** `outside.ts` starts it, outside Wine. */
function startOutside(command: string, args: string[]): ChildProcess {
  const socket = connect(Number(OUTSIDE_PORT), '127.0.0.1')
  const child = Object.assign(new EventEmitter(), { stdio: [null, null, null, socket, socket], unref() {} })
  socket.write(`${JSON.stringify([HOST_PID, HOST_ERRORS, command, ...args])}\n`, () => child.emit('spawn'))
  socket.on('error', () => {}).on('close', () => child.emit('exit', 0))
  return child as unknown as ChildProcess
}
// Chromium is made for Linux, and a shell script plays the installer.
childProcess.spawn = ((command: string, args: string[], options: object) =>
  args?.includes('--remote-debugging-pipe') || command.includes('\\')
    ? startOutside(command, args)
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
