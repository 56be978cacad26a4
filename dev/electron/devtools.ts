import { type ChildProcess, spawn } from 'node:child_process'
import { EventEmitter } from 'node:events'
import type { Readable, Writable } from 'node:stream'
import type { CDPSession } from 'playwright-core'

/** One DevTools session with Chromium or with one of its pages, typed by the protocol's own tables. */
export type DevTools = Pick<CDPSession, 'send' | 'on' | 'off'>

interface Call {
  method: string
  resolve(result: unknown): void
  reject(error: Error): void
}

interface Message {
  id?: number
  sessionId?: string
  method: string
  params: unknown
  result?: unknown
  error?: { message: string }
}

/** Chromium behind its DevTools pipe. Chromium exits when the pipe closes, however this process dies. */
export class Pipe {
  readonly browser: DevTools
  private readonly process: ChildProcess
  private readonly sessions = new Map<string | undefined, EventEmitter>()
  private readonly calls = new Map<number, Call>()
  private lastCall = 0
  private unfinished: Buffer[] = []

  constructor(command: string, switches: string[], onExit: (reason: string) => void) {
    // In a process group of its own, so that Ctrl+C reaches the host alone, which then ends both in order.
    this.process = spawn(command, ['--remote-debugging-pipe', ...switches], {
      stdio: ['ignore', 'ignore', 'pipe', 'pipe', 'pipe'],
      detached: true,
    })
    this.process.stderr?.on('data', passDevToolsAddress)
    this.output.on('error', () => {})
    ;(this.process.stdio[4] as Readable).on('data', (data: Buffer) => this.read(data))
    this.process.on('error', error => onExit(error.message))
    this.process.on('exit', (code, signal) => {
      for (const { method, reject } of this.calls.values()) reject(new Error(`${method}: Chromium has ended`))
      this.calls.clear()
      onExit(`it ended with ${signal ?? code}`)
    })
    this.browser = this.session(undefined)
  }

  private get output(): Writable {
    return this.process.stdio[3] as Writable
  }

  session(sessionId: string | undefined): DevTools {
    const events = new EventEmitter()
    events.setMaxListeners(0)
    this.sessions.set(sessionId, events)
    const send = (method: string, params: object = {}): Promise<unknown> => this.call(method, params, sessionId)
    return Object.assign(events, { send }) as unknown as DevTools
  }

  private call(method: string, params: object, sessionId: string | undefined): Promise<unknown> {
    return new Promise((resolve, reject) => {
      const id = ++this.lastCall
      this.calls.set(id, { method, resolve, reject })
      this.output.write(`${JSON.stringify({ id, method, params, sessionId })}\0`)
    })
  }

  private read(data: Buffer): void {
    let start = 0
    for (let end = data.indexOf(0); end >= 0; end = data.indexOf(0, start)) {
      this.unfinished.push(data.subarray(start, end))
      const message = JSON.parse(Buffer.concat(this.unfinished).toString()) as Message
      this.unfinished = []
      start = end + 1
      this.receive(message)
    }
    this.unfinished.push(data.subarray(start))
  }

  private receive({ id, sessionId, method, params, result, error }: Message): void {
    if (id === undefined) {
      this.sessions.get(sessionId)?.emit(method, params)
      return
    }
    const call = this.calls.get(id)
    this.calls.delete(id)
    if (error) call?.reject(new Error(`${call.method}: ${error.message}`))
    else call?.resolve(result)
  }
}

/** Playwright looks for this one line; the rest of Chromium's output is noise. */
function passDevToolsAddress(data: Buffer): void {
  const line = /^DevTools listening.*$/m.exec(data.toString())
  if (line) process.stderr.write(`${line[0]}\n`)
}
