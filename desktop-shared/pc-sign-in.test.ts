import { expect, test } from 'vitest'
import { parsePcSignIn } from './pc-sign-in'

const GRANT = { host: 'a.example:8443', company: 'A', pcToken: 'x'.repeat(32), savedAt: 5 }

test('a grant is read as other apps wrote it', () => {
  expect(parsePcSignIn(JSON.stringify(GRANT))).toEqual(GRANT)
  expect(parsePcSignIn(JSON.stringify({ ...GRANT, company: 'A'.repeat(250) }))?.company).toHaveLength(200)
})

test.each([
  { host: 'A.example' },
  { host: 'a.example/x' },
  { pcToken: 'x'.repeat(31) },
  { pcToken: 'x'.repeat(201) },
  { savedAt: '5' },
  { company: null },
])('a grant with %o is none', change => {
  expect(parsePcSignIn(JSON.stringify({ ...GRANT, ...change }))).toBe(null)
})

test.each(['', 'null', '{'])('the text "%s" holds no grant', text => expect(parsePcSignIn(text)).toBe(null))
