import { expect, test } from 'vitest'
import { loopbackOrigin, plainPcName } from './launch-rules'

test.each([
  ['http://127.0.0.1:4000/path', 'http://127.0.0.1:4000'],
  ['https://acme.localhost', 'https://acme.localhost'],
  ['https://acme.example', null],
  ['http://localhost.example', null],
  ['ftp://localhost', null],
  ['localhost:4000', null],
  ['', null],
  [undefined, null],
])('the server %s while developing gives %s', (address, origin) => {
  expect(loopbackOrigin(address)).toBe(origin)
})

test('a PC name is fit for a header', () => {
  expect(plainPcName('Ana’s PC\r\n')).toBe('AnasPC')
  expect(plainPcName('عربي')).toBe('PC')
  expect(plainPcName('x'.repeat(50))).toHaveLength(40)
})
