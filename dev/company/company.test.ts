import { afterEach, beforeEach, expect, test } from 'vitest'
import { clientFor } from './client-for'
import { DAY } from './clock'
import { PASSWORD, SANDHAVEN } from './people'
import { startCompany, type SampleCompany } from './server'

let company: SampleCompany
beforeEach(async () => {
  company = await startCompany({ now: '2031-03-29T10:00:00Z' })
})
afterEach(() => company.close())

const post = (path: string, body: object, headers: Record<string, string> = {}) =>
  fetch(`${company.origin}/api/v1${path}`, {
    method: 'POST',
    body: JSON.stringify(body),
    headers: { 'Content-Type': 'application/json', ...headers },
  })

test('a person enters their only company and is known there', async () => {
  const entry = await (await post('/auth/portal/login', { email: 'ines@aldervane.example', password: PASSWORD })).json()
  const session = await (await post('/auth/desktop/session', { ticket: entry.ticket.ticket })).json()
  const me = await fetch(`${company.origin}/api/v1/auth/me`, {
    headers: { Authorization: `Bearer ${session.accessToken}` },
  })
  expect(await me.json()).toMatchObject({
    user: { displayName: 'Ines Moreau' },
    tenant: { name: 'Aldervane Ceramics' },
  })
  expect((await post('/auth/desktop/session', { ticket: entry.ticket.ticket })).status).toBe(401)
})

test('a fault is met once, in every way a server fails', async () => {
  company.faults.add('POST /auth/login', { kind: 'error', status: 503 })
  expect((await post('/auth/login', {})).status).toBe(503)
  expect((await post('/auth/login', {})).status).toBe(401)
  company.faults.add('POST /auth/login', { kind: 'hangUp' })
  await expect(post('/auth/login', {})).rejects.toThrow('fetch failed')
})

test('a request that nobody knows fails the run', async () => {
  await fetch(`${company.origin}/elsewhere`)
  await expect(company.close()).rejects.toThrow('GET /elsewhere')
  company.strays.length = 0
})

const at = (slug: string) => ({ 'X-Forwarded-Host': `${slug}.veltosuite.example` })

test('the host says which company a person signs in to', async () => {
  const signIn = (username: string, slug: string) => post('/auth/login', { username, password: PASSWORD }, at(slug))
  expect(await (await signIn('rosa', 'sandhaven')).json()).toMatchObject({ tenant: { name: 'Sandhaven Hotels' } })
  expect((await signIn('ines', 'sandhaven')).status).toBe(401)
})

test.each(['access token', 'refresh token', 'ticket'] as const)(
  'a company’s %s at the host of another fails the run',
  async kind => {
    clientFor(company, 'rosa', SANDHAVEN)
    const { person, tenant, accessToken, refreshToken } = company.sessions.all()[0]!
    const ticket = company.sessions.ticket(person, tenant)
    const send = {
      'access token': (slug: string) =>
        post('/auth/pc/grant', {}, { ...at(slug), Authorization: `Bearer ${accessToken}` }),
      'refresh token': (slug: string) => post('/auth/refresh', { refreshToken }, at(slug)),
      ticket: (slug: string) => post('/auth/desktop/session', { ticket }, at(slug)),
    }[kind]
    expect((await send('sandhaven')).status).toBe(200)
    expect(company.strays).toEqual([])
    expect((await send('aldervane')).status).toBe(401)
    await expect(company.close()).rejects.toThrow('at aldervane.veltosuite.example with a token of Sandhaven Hotels')
    company.strays.length = 0
  },
)

test('the sample data and what is written follow the clock', async () => {
  const { chat, meetings } = clientFor(company, 'ines').meetings
  expect((await chat.mentions()).items[0]?.createdAt).toMatch(/^2031-03-29T09:35/)
  const first = async () => (await meetings.upcoming({ days: 7 })).items[0]
  expect(await first()).toMatchObject({ id: 'kiln-plan', startsAt: '2031-03-29T09:50:00.000Z' })
  company.clock.advance(3 * DAY)
  expect((await first())?.startsAt).toMatch(/^2031-04-01/)
  expect((await chat.post('wages', { body: 'Hello' })).createdAt).toMatch(/^2031-04-01T10:00/)
  await expect(chat.post('wages', { body: ' ' })).rejects.toMatchObject({
    status: 422,
    fieldErrors: { body: ['validation.required'] },
  })
})
