import { expect, test } from 'vitest'
import { parseShopAddress } from './shop-address'

test.each([
  ['books', 'books.base.example'],
  [' Books. ', 'books.base.example'],
  ['HTTPS://books/shop?a=1', 'books.base.example'],
  ['books/@ines', 'books.base.example'],
  ['books:8443', 'books.base.example:8443'],
  ['books:443', 'books.base.example'],
  ['2468', '2468.base.example'],
  ['https://0x7f/', '0x7f.base.example'],
  ['shop.admin.base.example', 'shop.admin.base.example'],
  ['base.example', 'base.example'],
  ['Work.Books.Example', 'work.books.example'],
  ['192.0.2.7', '192.0.2.7'],
])('%s leads to %s', (typed, host) => {
  expect(parseShopAddress(typed, 'base.example')).toEqual({ ok: true, address: { host } })
})

test.each([
  ['  ', 'empty'],
  ['http://books', 'not_https'],
  ['ftp://books.example', 'not_https'],
  ['ab', 'invalid_slug'],
  ['a'.repeat(41), 'invalid_slug'],
  ['admin', 'invalid_slug'],
  ['admin.base.example', 'invalid_slug'],
  ['[::1]', 'malformed'],
  ['my_books', 'malformed'],
  ['-books', 'malformed'],
  ['books..example', 'malformed'],
  ['my books', 'malformed'],
  ['ines@books.example', 'malformed'],
  ['@books.example', 'malformed'],
  ['//@books.example', 'malformed'],
])('%s is refused as %s', (typed, problem) => {
  expect(parseShopAddress(typed, 'base.example')).toEqual({ ok: false, problem })
})

test('a huge address is refused at once', () => {
  const began = performance.now()
  expect(parseShopAddress(`a${'.'.repeat(100_000)}a`)).toEqual({ ok: false, problem: 'malformed' })
  expect(performance.now() - began).toBeLessThan(1000)
})
