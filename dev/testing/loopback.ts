import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { buffer } from 'node:stream/consumers'

export interface LoopbackRequest {
  method: string
  url: string
  headers: IncomingMessage['headers']
  body: Buffer
}

export interface Loopback {
  origin: string
  seen: LoopbackRequest[]
  close: () => Promise<void>
}

/** A small server on this PC that answers as a test needs it, also badly. */
export async function serveLoopback(
  answer: (request: LoopbackRequest, response: ServerResponse) => unknown,
): Promise<Loopback> {
  const seen: LoopbackRequest[] = []
  const server = createServer((incoming, response) => {
    const { method = '', url = '', headers } = incoming
    void buffer(incoming)
      .then(body => {
        const request = { method, url, headers, body }
        seen.push(request)
        return answer(request, response)
      })
      .catch(() => response.destroy())
  })
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  return {
    origin: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    seen,
    close: () =>
      new Promise(resolve => {
        server.close(() => resolve())
        server.closeAllConnections()
      }),
  }
}

export function sendJson(response: ServerResponse, status: number, value: unknown): void {
  response.writeHead(status, { 'content-type': 'application/json' }).end(JSON.stringify(value))
}

export function sendHtml(response: ServerResponse, status: number): void {
  response.writeHead(status, { 'content-type': 'text/html' }).end('<h1>A web host</h1>')
}
