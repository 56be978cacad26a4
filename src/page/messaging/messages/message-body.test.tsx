import fc from 'fast-check'
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import { Context, type I18nContext } from '../../i18n/context'
import { MessageBody } from './message-body'

const words = { t: (key: string) => key } as I18nContext
const draw = (body: string, byColleague = false) =>
  renderToStaticMarkup(
    <Context value={words}>
      <MessageBody body={body} inverse={false} byColleague={byColleague} />
    </Context>,
  )

const MARKS = ['[', '](', ')', '**', '_', '~~', '`', '\n', ' ', '- ', '1. ', '"', "'", 'word', '\u202e']
const ADDRESSES = [
  'javascript:alert(1)',
  'data:text/html,x',
  'https://',
  'http://',
  'https://meet.google.com/abc-defg-hij',
]
const TRAPS = [
  '<script>',
  '<img src=x onerror=alert(1)>',
  '[x](HTTPS://a"onclick="b)',
  '[x](http://a)',
  '[x](https://%zz)',
]

test('whatever is written becomes text, marks and links to secure addresses', () => {
  const body = fc.array(fc.oneof(fc.constantFrom(...MARKS, ...ADDRESSES, ...TRAPS), fc.string({ unit: 'binary' })), {
    maxLength: 14,
  })
  fc.assert(
    fc.property(body, parts => {
      const tags = draw(parts.join('')).match(/<[^>]*>/g) ?? []
      for (const tag of tags) {
        expect(tag).toMatch(/^<\/?(p|ul|ol|li|code|strong|em|s|a|bdi|div|span|svg|path|rect)[\s>]/)
        expect(tag).not.toMatch(/\s(src|on\w+|style|srcdoc)=/)
        if (tag.startsWith('<a ')) expect(tag).toMatch(/href="https:\/\/[^"]*"/)
      }
    }),
    { numRuns: 400 },
  )
})

test('lines, lists and marks keep their order; an address that can’t be opened can be read', () => {
  expect(draw('a **b _c_**\n\nd\n2. e\n3. f')).toMatch(
    /^<p[^>]*>a <strong[^>]*>b <em>c<\/em><\/strong>\n\nd<\/p><ol[^>]* start="2"[^>]*><li>e<\/li><li>f<\/li><\/ol>$/,
  )
  expect(draw('[Write to us](mailto:shop@aldervane.example)')).toContain('Write to us (shop@aldervane.example)')
})

test.each([
  ['https://aldervane.example/login', 'https://evil.example/login', true],
  ['aldervane.exam\u200bple', 'https://evil.example', true],
  ['aldervane．example', 'https://evil.example', true],
  // The first letter is Cyrillic.
  ['аldervane.example', 'https://аldervane.example', true],
  ['https://aldervane.example@evil.example', 'https://aldervane.example@evil.example', true],
  ['Aldervane.example/price-list.pdf', 'https://www.aldervane.example/price-list.pdf', false],
  ['The price list of 3.4.', 'https://aldervane.example', false],
  ['http://intranet', 'https://evil.example', true],
  ['https://10.0.0.5:8443/a//b', 'https://10.0.0.5:8443/a//b', false],
  ['Price list.pdf', 'https://aldervane.example/files/7', false],
  ['قائمة.xlsx', 'https://aldervane.example/files/7', false],
])('a colleague’s link that reads %j and leads to %j shows the host: %s', (text, href, shows) => {
  const { host } = new URL(href)
  expect(draw(`[${text}](${href})`, true).includes(`<bdi>${host}</bdi>`)).toBe(shows)
})

test.each([
  ['…aldervane.example', 'https://evil.example', true],
  ['aldervane·example', 'https://evil.example', true],
  ['Price list', 'https://evil.example', true],
  ['https://aldervane.example@evil.example', 'https://aldervane.example@evil.example', true],
  ['https://evil.example', 'https://evil.example', false],
])('an outsider’s link that reads %j and leads to %j shows the host: %s', (text, href, shows) => {
  expect(draw(`[${text}](${href})`).includes('<bdi>evil.example</bdi>')).toBe(shows)
})

// Searched anew from every opening, each of these took many seconds.
test.each([
  ['italics', '_a '.repeat(40_000)],
  ['bold', '**a '.repeat(30_000)],
  ['links', `${'[a]('.repeat(30_000)})`],
  ['hosts in a link', `[${'a.'.repeat(60_000)}](https://x)`],
  ['dots in an address', `https://${'.'.repeat(120_000)}x`],
])('%s without an end do not block the page', (_, body) => {
  const start = performance.now()
  draw(body)
  expect(performance.now() - start).toBeLessThan(3_000)
})
