import { afterAll, beforeAll, expect, test } from 'vitest'
import { PASSWORD } from './people'
import { startCompany, type SampleCompany } from './server'

let company: SampleCompany
beforeAll(async () => {
  company = await startCompany()
})
afterAll(() => company.close())

const post = (path: string, body: object, token?: string) =>
  fetch(`${company.origin}/api/v1${path}`, {
    method: 'POST',
    body: JSON.stringify(body),
    headers: { 'Content-Type': 'application/json', ...(token && { Authorization: `Bearer ${token}` }) },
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

test('a call that nobody knows is remembered', async () => {
  await fetch(`${company.origin}/elsewhere`)
  expect(company.strays).toEqual(['GET /elsewhere'])
})
