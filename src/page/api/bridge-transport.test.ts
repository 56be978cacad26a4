import { describe, expect, it } from 'vitest'
import { PART_BYTES, type WireRequest, type WireResponse } from '../../shared/wire'
import { BridgeTransport, toWireRequest } from './bridge-transport'

function host(respond: (request: WireRequest) => Promise<WireResponse>) {
  const sent: WireRequest[] = []
  const aborted: string[] = []
  /** Those that came ahead of a request, then those that follow its answer. */
  const parts: Uint8Array[] = []
  const transport = new BridgeTransport({
    api: request => {
      sent.push(request)
      return respond(request)
    },
    apiPart: async (_id, bytes) => void parts.push(bytes),
    apiRest: async () => parts.shift() ?? null,
    apiAbort: id => aborted.push(id),
  })
  return { transport, sent, aborted, parts }
}

describe('a request over the bridge', () => {
  it.each<[WireResponse, object]>([
    [
      { ok: false, error: { kind: 'refused', reason: 'route' } },
      { code: 'server_error', status: 0, message: 'Not available in Velto Parlo for Windows (route).' },
    ],
    [
      { ok: false, error: { kind: 'nonApi', method: 'PUT', status: 403, contentType: null } },
      { name: 'VeltoNonApiResponseError', methodRejected: true },
    ],
    [
      { ok: false, error: { kind: 'api', code: 'a', status: 409, message: 'b', traceId: 'c' } },
      { name: 'VeltoApiError', code: 'a', status: 409, message: 'b', traceId: 'c' },
    ],
  ])('fails as the host says: %j', async (response, error) => {
    const { transport } = host(async () => response)
    await expect(transport.request({ method: 'PUT', path: '/x' })).rejects.toMatchObject(error)
  })

  it('gives bytes as a blob of their type', async () => {
    const { transport } = host(async () => ({ ok: true, kind: 'bytes', bytes: Uint8Array.of(1), type: 'a/b' }))
    expect(await transport.request({ method: 'GET', path: '/x' })).toMatchObject({ size: 1, type: 'a/b' })
  })

  it.each([0.5, 1, 2, 2.5])('carries a file of %d parts there and back, never more than one at a time', async size => {
    const file = new Blob([new Uint8Array(size * PART_BYTES).fill(7), 'end'], { type: 'a/b' })
    const { transport, parts } = host(async ({ body }) => {
      if (body?.kind === 'bytes') {
        expect(body.at).toBe(parts.length * PART_BYTES)
        parts.push(body.bytes)
      }
      if (parts.at(-1)?.length === PART_BYTES) parts.push(new Uint8Array())
      expect(Math.max(...parts.map(({ length }) => length))).toBeLessThanOrEqual(PART_BYTES)
      return { ok: true, kind: 'bytes', bytes: parts.shift()!, type: 'a/b' }
    })
    const back = await transport.request<Blob>({ method: 'POST', path: '/x', body: file })
    expect([back.size, back.type, await back.slice(-4).text()]).toEqual([file.size, 'a/b', '\u0007end'])
  })

  it('gives no file whose rest the host has dropped', async () => {
    const bytes = new Uint8Array(PART_BYTES)
    const { transport } = host(async () => ({ ok: true, kind: 'bytes', bytes, type: '' }))
    await expect(transport.request({ method: 'GET', path: '/x' })).rejects.toMatchObject({ code: 'network_error' })
  })

  it('tells the host of an abort once, and sends nothing that was aborted before', async () => {
    let answer: (response: WireResponse) => void = () => {}
    const { transport, sent, aborted } = host(() => new Promise(resolve => (answer = resolve)))
    const stopper = new AbortController()
    const spec = { method: 'GET', path: '/x', signal: stopper.signal } as const
    const first = transport.request(spec)
    const second = transport.request({ ...spec, signal: undefined })
    await Promise.resolve()
    await Promise.resolve()
    stopper.abort()
    expect(aborted).toEqual([sent[0]!.id])
    expect(sent[0]!.id).not.toBe(sent[1]!.id)
    await expect(transport.request(spec)).rejects.toMatchObject({ code: 'network_error', status: 0 })
    expect(sent).toHaveLength(2)
    answer({ ok: true, kind: 'json', value: 1 })
    expect(await second).toBe(1)
    void first.catch(() => {})
  })

  it('fails like a network when the bridge does', async () => {
    const { transport } = host(() => Promise.reject(new Error('refused')))
    await expect(transport.request({ method: 'GET', path: '/x' })).rejects.toMatchObject({ code: 'network_error' })
  })
})

const buffer = Uint8Array.of(1, 2, 3, 4).buffer
it.each([
  [
    { at: new Date(0), gone: undefined },
    { kind: 'json', value: { at: '1970-01-01T00:00:00.000Z' } },
  ],
  [0, { kind: 'json', value: 0 }],
  [null, undefined],
  [() => 1, undefined],
  [new Blob(['a'], { type: 'a/b' }), { kind: 'bytes', bytes: Uint8Array.of(97), type: 'a/b' }],
  [buffer, { kind: 'bytes', bytes: Uint8Array.of(1, 2, 3, 4), type: '' }],
  [new DataView(buffer, 1, 2), { kind: 'bytes', bytes: Uint8Array.of(2, 3), type: '' }],
])('writes the body %s', async (body, wire) => {
  const request = await toWireRequest('a', { method: 'POST', path: '/x', body, anonymous: true })
  expect(request).toEqual({ id: 'a', method: 'POST', path: '/x', ...(wire && { body: wire }) })
  // No byte beside the viewed ones travels along.
  if (request.body?.kind === 'bytes') expect(request.body.bytes.buffer.byteLength).toBe(request.body.bytes.length)
})

it('refuses a body that cannot cross', async () => {
  const { transport, sent } = host(() => expect.unreachable())
  await expect(transport.request({ method: 'POST', path: '/x', body: new FormData() })).rejects.toThrow(TypeError)
  expect(sent).toEqual([])
})
