import { expect, it } from 'vitest'
import { BADGE_SIZE, badgeBitmap, checkUnread } from './badge'

/** Transparent, the red disc, white. */
const SIGNS: Record<string, string> = { '0,0,0,0': '.', '38,38,220,255': 'o', '255,255,255,255': '#' }

function drawn(count: number): string[] {
  const pixels = badgeBitmap(count) ?? Buffer.alloc(0)
  const signs = Array.from(
    { length: pixels.length / 4 },
    (_, at) => SIGNS[[...pixels.subarray(at * 4, at * 4 + 4)].join()],
  )
  return Array.from({ length: BADGE_SIZE }, (_, row) => signs.slice(row * BADGE_SIZE, (row + 1) * BADGE_SIZE).join(''))
}

it('draws a number in the middle of a disc', () => {
  expect(drawn(4)).toEqual([
    '.....oooooo.....',
    '...oooooooooo...',
    '..oooooooooooo..',
    '.oooo##oo##oooo.',
    '.oooo##oo##oooo.',
    'ooooo##oo##ooooo',
    'ooooo##oo##ooooo',
    'ooooo######ooooo',
    'ooooo######ooooo',
    'ooooooooo##ooooo',
    'ooooooooo##ooooo',
    '.oooooooo##oooo.',
    '.oooooooo##oooo.',
    '..oooooooooooo..',
    '...oooooooooo...',
    '.....oooooo.....',
  ])
})

it('says "9+" for more than nine, and nothing for none', () => {
  expect(drawn(9999).slice(5, 10)).toEqual([
    'oooo###ooooooooo',
    'oooo#o#oo#oooooo',
    'oooo###o###ooooo',
    'oooooo#oo#oooooo',
    'oooo###ooooooooo',
  ])
  expect(drawn(10)).toEqual(drawn(9999))
  expect(badgeBitmap(0)).toBeNull()
})

it.each([
  [12.7, true, { count: 12, flash: true }],
  [0.7, false, { count: 0, flash: false }],
  [50_000, false, { count: 9999, flash: false }],
  [-1, false, null],
  [NaN, false, null],
  [Infinity, false, null],
  ['3', false, null],
  [3, 'yes', null],
])('takes a report of %s and %s as %j', (count, flash, accepted) => {
  expect(checkUnread(count, flash)).toEqual(accepted)
})
