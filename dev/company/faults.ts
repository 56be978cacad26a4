import type { IncomingMessage } from 'node:http'
import { setTimeout as pause } from 'node:timers/promises'
import type { Context, MiddlewareHandler } from 'hono'
import type { ContentfulStatusCode } from 'hono/utils/http-status'

/** One way in which a server fails. */
export type Fault =
  | { kind: 'error'; status: number; body?: Record<string, unknown>; headers?: Record<string, string> }
  | { kind: 'page'; status: number }
  /** Takes so long on the way there, and again on the way back. */
  | { kind: 'slow'; ms: () => number }
  | { kind: 'hang' }
  /** Changes the answer, if it is data. */
  | { kind: 'changed'; change: (answer: unknown) => unknown }
  /** Carries the request out; a gateway's page comes in place of the answer. */
  | { kind: 'lost' }
  | { kind: 'hangUp' }

interface Rule {
  call: string | RegExp
  fault?: Fault
  left: number
  until?: Promise<void>
}

/** Faults by request: `add('POST /auth/login', { kind: 'hang' })` fails the next such request, `times` the next so many. */
export class Faults {
  #rules: Rule[] = []
  /** The requests that get no answer until a test lets them go, as "METHOD /path". */
  readonly heldBack = new Set<string>()

  add(call: string | RegExp, fault: Fault, times = 1): void {
    this.#rules.push({ call, fault, left: times })
  }

  /** Holds the next such request until the returned function is called. Then it is carried out, or fails as `fault` says. */
  hold(call: string | RegExp, fault?: Fault, times = 1): () => void {
    let release!: () => void
    const until = new Promise<void>(resolve => (release = resolve))
    this.#rules.push({ call, fault, left: times, until })
    return release
  }

  clear(): void {
    this.#rules = []
  }

  readonly middleware: MiddlewareHandler = async (c, next) => {
    const call = `${c.req.method} ${c.req.path.replace(/^\/api\/v1/, '')}`
    const { fault, until } = this.#take(call) ?? {}
    if (until || fault?.kind === 'hang') this.heldBack.add(call)
    await until
    const answer = fault && (await fail(c, fault))
    this.heldBack.delete(call)
    if (answer) return answer
    await next()
    if (fault?.kind === 'slow') await pause(fault.ms())
    if (fault?.kind === 'lost') c.res = (await fail(c, { kind: 'page', status: 502 }))!
    if (fault?.kind === 'changed' && c.res.headers.get('Content-Type')?.startsWith('application/json')) {
      c.res = Response.json(fault.change(await c.res.json()), { status: c.res.status })
    }
  }

  #take(call: string): Rule | undefined {
    const rule = this.#rules.find(r => r.left > 0 && (typeof r.call === 'string' ? r.call === call : r.call.test(call)))
    if (rule) rule.left--
    return rule
  }
}

/** The failing response, or nothing if the fault only delays the request. */
export async function fail(c: Context, fault: Fault): Promise<Response | undefined> {
  switch (fault.kind) {
    case 'error':
      // As bytes: before a string, Node would write the headers in UTF-8 instead of byte for byte.
      return c.body(
        Buffer.from(JSON.stringify({ message: 'Told to fail', ...fault.body })),
        fault.status as ContentfulStatusCode,
        { 'Content-Type': 'application/json', ...fault.headers },
      )
    case 'page':
      return new Response('<!doctype html><title>Gateway</title><h1>The gateway has no answer</h1>', {
        status: fault.status,
        headers: { 'Content-Type': 'text/html' },
      })
    case 'slow':
      await pause(fault.ms())
      return undefined
    case 'changed':
    case 'lost':
      return undefined
    case 'hang':
      return new Promise(() => {})
    case 'hangUp': {
      const { incoming } = c.env as { incoming: IncomingMessage }
      incoming.socket.destroy()
      return new Promise(() => {})
    }
  }
}
