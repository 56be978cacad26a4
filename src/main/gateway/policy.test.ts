import fc from 'fast-check'
import { describe, expect, it } from 'vitest'
import { checkWireRequest, scrubSecrets } from './policy'

const nested = (levels: number): unknown => (levels === 0 ? [] : [nested(levels - 1)])
const members = (count: number) => Object.fromEntries(Array.from({ length: count }, (_, index) => [`a${index}`, 1]))
/** Small in memory, huge when stringified. */
const bomb = Array.from({ length: 30 }).reduce<unknown>(inner => [inner, inner], 'x')
const bytes = (length: number, type: unknown) => ({ kind: 'bytes', bytes: new Uint8Array(length), type })

/** Values that pass and values that don't, for each member in the order of the checks. */
const MEMBERS: Record<string, { reason: string; good: unknown[]; bad: unknown[] }> = {
  id: { reason: 'id', good: ['r1-a', 'a'.repeat(64)], bad: [undefined, 7, '', 'a_b', 'a\n', 'a'.repeat(65)] },
  method: { reason: 'method', good: ['POST', 'PUT', 'PATCH', 'DELETE'], bad: [undefined, 'get', 'HEAD', ['POST']] },
  path: {
    reason: 'path',
    good: ['/meetings', '/meetings/a%20b/c:d', `/meetings/${'a'.repeat(502)}`, '/ai/notes/x..y'],
    bad: [
      undefined,
      '',
      'meetings',
      '/meetings/',
      '/meetings//x',
      '/meetings/../auth',
      '/meetings/.',
      '/meetings/%2E%2e/auth',
      '/meetings/a%2fb',
      '/meetings/a%5Cb',
      '/meetings\\..\\auth',
      '/meetings?x=1',
      '/meetings#x',
      '/meetings\n',
      `/meetings/${'a'.repeat(503)}`,
    ],
  },
  query: {
    reason: 'query',
    good: [undefined, {}, members(40), { 'a[b].c-d_e': 'x'.repeat(2000), b: undefined, c: null, d: false }],
    bad: [null, [], 'a=1', members(41), { 'a b': 1 }, { a: [1] }, { a: 'x\ny' }, { a: 'x'.repeat(2001) }, { a: NaN }],
  },
  headers: {
    reason: 'headers',
    good: [undefined, {}, { 'x-file-NAME': 'a b.pdf' }],
    bad: [null, [], { Authorization: 'x' }, { 'Content-Type': 'x' }, { 'X-File-Name': 'é' }, { 'X-File-Name': 1 }],
  },
  body: {
    reason: 'body',
    good: [
      undefined,
      { kind: 'json', value: null },
      { kind: 'json', value: { a: undefined, b: nested(31) } },
      { kind: 'json', value: 'x'.repeat(1_999_998) },
      bytes(3, ''),
      bytes(3, 'image/svg+xml; charset=utf-8'),
    ],
    bad: [
      null,
      'text',
      { kind: 'form' },
      { kind: 'json' },
      { kind: 'json', value: [undefined] },
      { kind: 'json', value: { a: Infinity } },
      { kind: 'json', value: new Date() },
      { kind: 'json', value: nested(33) },
      { kind: 'json', value: 'x'.repeat(1_999_999) },
      { kind: 'json', value: bomb },
      bytes(3, 'image'),
      bytes(3, 'a/b\r\nX: y'),
      { kind: 'bytes', bytes: [1, 2], type: '' },
    ],
  },
  binary: { reason: 'binary', good: [undefined, true, false], bad: [null, 'true', 1] },
  timeoutMs: { reason: 'timeout', good: [undefined, 0, 450.5, 1e9], bad: [null, '5000', NaN, Infinity] },
}

describe('checkWireRequest', () => {
  it('names the first member that is wrong, and accepts a request without any', () => {
    const member = ({ good, bad }: { good: unknown[]; bad: unknown[] }) =>
      fc.oneof(
        { weight: 9, arbitrary: fc.constantFrom(...good).map(value => ({ value, fits: true })) },
        { weight: 1, arbitrary: fc.constantFrom(...bad).map(value => ({ value, fits: false })) },
      )
    const names = Object.keys(MEMBERS)
    fc.assert(
      fc.property(fc.tuple(...names.map(name => member(MEMBERS[name]!))), chosen => {
        const request = Object.fromEntries(names.map((name, index) => [name, chosen[index]!.value]))
        const wrong = names.find((_name, index) => !chosen[index]!.fits)
        const result = checkWireRequest(request)
        if (wrong) expect(result).toEqual({ ok: false, reason: MEMBERS[wrong]!.reason })
        else expect(result).toMatchObject({ ok: true, value: { id: request.id, path: request.path } })
      }),
      { numRuns: 1000 },
    )
  })

  it('refuses each wrong value by itself', () => {
    const fine = { id: 'a', method: 'POST', path: '/meetings' }
    for (const [name, { reason, bad }] of Object.entries(MEMBERS)) {
      for (const value of bad) expect(checkWireRequest({ ...fine, [name]: value })).toEqual({ ok: false, reason })
    }
  })

  it('answers whatever it is given', () => {
    const anything = fc.anything({ withBigInt: true, withDate: true, withMap: true, withSparseArray: true })
    fc.assert(
      fc.property(anything, anything, anything, (raw, query, value) => {
        expect(checkWireRequest(raw)).toMatchObject({ ok: false })
        const request = { id: 'a', method: 'PUT', path: '/meetings', query, body: { kind: 'json', value } }
        const result = checkWireRequest(request)
        if (result.ok) expect(JSON.stringify(result.value.body)).toBe(JSON.stringify(request.body))
      }),
      { numRuns: 2000 },
    )
  })

  it('lets no address through that the company would read as another', () => {
    const open =
      /^\/(?:meetings|ai\/notes)(?:\/|$)|^\/ai\/assist\/[a-z]+(?:\.[a-zA-Z]+)?$|^\/auth\/me$|^\/notifications$/
    const pieces = ['/', '/meetings', '/ai/notes', '/ai/assist', '/auth', '/me', '/notifications', '/logout', 's', 'A']
    const tricks = [
      '.',
      '..',
      '%2e',
      '%2F',
      '%5c',
      '%252e',
      '\\',
      '?',
      '#',
      '@',
      ':',
      ';',
      '%',
      '//evil.test',
      '\n',
      ' ',
      'é',
    ]
    const piece = fc.constantFrom(...pieces, ...tricks)
    fc.assert(
      fc.property(fc.constantFrom('GET', 'POST', 'DELETE'), fc.array(piece, { maxLength: 6 }), (method, parts) => {
        const path = parts.join('')
        if (!checkWireRequest({ id: 'a', method, path }).ok) return
        expect(path).toMatch(open)
        expect(new URL(`https://company.test/api/v1${path}`).href).toBe(`https://company.test/api/v1${path}`)
      }),
      { numRuns: 20_000 },
    )
  })

  it.each([
    ['GET', '/auth/me', true],
    ['DELETE', '/auth/me', false],
    ['GET', '/auth/me/x', false],
    ['GET', '/meetingsx', false],
    ['POST', '/ai/assist/reply.toThread', true],
    ['POST', '/ai/assist/Reply', false],
    ['POST', '/ai/assist/reply/x', false],
    ['GET', '/ai/assist/reply', false],
    ['GET', '/tenants/current/people', true],
    ['POST', '/notifications', false],
    ['POST', '/follow/follow-ups', true],
    ['GET', '/cloud-connections/google', true],
    ['GET', '/cloud-connections/other', false],
    ['POST', '/microsoft365/teams-meeting', true],
    ['GET', '/google/meet-link', false],
  ])('%s %s is open: %s', (method, path, allowed) => {
    const result = checkWireRequest({ id: 'a', method, path })
    expect(result.ok || result.reason).toBe(allowed || 'route')
  })

  it('hands on a copy with the known members only', () => {
    const raw = { id: 'a', method: 'GET', path: '/meetings', headers: { 'x-file-name': 'b' }, anonymous: true }
    expect(checkWireRequest({ ...raw, binary: false, timeoutMs: 2500.5 })).toEqual({
      ok: true,
      value: { id: 'a', method: 'GET', path: '/meetings', headers: { 'X-File-Name': 'b' }, timeoutMs: 2501 },
    })
    expect(checkWireRequest({ ...raw, body: { kind: 'json', value: 1 } })).toEqual({ ok: false, reason: 'body' })
  })
})

it('scrubSecrets takes tokens out at every depth', () => {
  const list = [{ refreshToken: 'x', RefreshToken: 'kept', inner: { pcToken: 'x', a: [null, 1] } }]
  expect(scrubSecrets({ list, accessToken: 'x' })).toEqual({
    list: [{ RefreshToken: 'kept', inner: { a: [null, 1] } }],
  })
})
