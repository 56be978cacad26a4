import { expect, it } from 'vitest'
import { pickerAddress, pickerHtml, pickFromUrl, type PickerSource } from './screen-picker'

const WORDS = { title: 'Choose', screens: 'Screens', windows: 'Windows', cancel: 'Cancel' }
const source = (name: string, kind: PickerSource['kind'] = 'window', picture = ''): PickerSource => ({
  name,
  kind,
  thumbnail: () => picture,
})

it('shows what other programs write as text and never as markup', () => {
  const html = pickerHtml(
    [
      source('<img src=x onerror=alert(1)> & "quoted" \'`'),
      source('b', 'window', 'data:image/svg+xml;base64,AAAA'),
      source('c', 'window', 'data:image/png;base64,AA"><b>'),
    ],
    WORDS,
    '"><script>',
    'rtl',
  )
  expect(html).toContain('&lt;img src=x onerror=alert(1)&gt; &amp; &quot;quoted&quot; &#39;&#96;')
  expect(html).toContain('<html lang="&quot;&gt;&lt;script&gt;" dir="rtl">')
  expect(html).not.toMatch(/<img|<script|<b>/)
})

it('numbers screens and windows in one list, and leaves an empty section out', () => {
  const html = pickerHtml([source('Mail'), source('Left screen', 'screen')], WORDS, 'en', 'ltr')
  const links = [...html.matchAll(/<h2>(\w+)|href="([^"]+)".*?(?:auto">|>)(\w[\w ]*)</g)].map(
    ([, heading, address, name]) => heading ?? [name, pickFromUrl(address ?? '', 2)],
  )
  expect(links).toEqual(['Screens', ['Left screen', 1], 'Windows', ['Mail', 0], ['Cancel', null]])
  expect(pickerHtml([source('Left screen', 'screen')], WORDS, 'en', 'ltr')).not.toContain('Windows')
})

it.each(['/3', '/00000', '/+1', '/1/2', '/', '/cancel', '.evil.example/1', ':444/1'])(
  'takes no choice from %s',
  end => {
    const [, origin = ''] = /href="(https:[^"]+)\/0"/.exec(pickerHtml([source('a')], WORDS, 'en', 'ltr')) ?? []
    expect(pickFromUrl(`${origin}/2`, 3)).toBe(2)
    expect(pickFromUrl(origin + end, 3)).toBeNull()
    expect(pickFromUrl('not an address', 3)).toBeNull()
  },
)

it('takes smaller pictures, and at last none, when the page would be too long to load', () => {
  const page = (windows: number, bytes: (width: number) => number) => {
    const thumbnail = (width: number) => `data:image/png;base64,${'AbC+'.repeat(bytes(width) / 4)}`
    const sources = Array.from({ length: windows }, () => ({ ...source('A window'), thumbnail }))
    return pickerAddress(sources, WORDS, 'en', 'ltr')
  }
  const pictures = (address: string) => address.split('data%3Aimage').length - 1
  const detailed = page(40, width => width * width)
  expect(detailed.length).toBeLessThan(2 * 1024 * 1024)
  expect(detailed.length).toBeGreaterThan(40 * 160 * 160)
  expect(pictures(detailed)).toBe(40)
  const hopeless = page(6, () => 400_000)
  expect(pictures(hopeless)).toBe(0)
  expect(hopeless).toContain('A%20window')
})
