import { expect, test } from 'vitest'
import { pageWindow } from '../controls/pagination'
import { stripLayout } from './strip-layout'

test.each([
  [
    3,
    [2, 3, 3],
    [
      [1, 1, 2],
      [1, 1, 1],
      [1, 1, 1],
    ],
  ],
  [
    5,
    [2, 6, 5],
    [
      [1, 1, 1, 1, 2],
      [2, 2, 2, 3, 3],
      [1, 1, 1, 1, 1],
    ],
  ],
  [
    7,
    [2, 3, 12],
    [
      [1, 1, 1, 1, 1, 1, 2],
      [1, 1, 1, 1, 1, 1, 3],
      [3, 3, 3, 3, 4, 4, 4],
    ],
  ],
])('%i figures fill every row at every width', (count, columns, spans) => {
  const layout = stripLayout(count)
  expect(Object.values(layout.columns)).toEqual(columns)
  for (const [at, width] of (['phone', 'mid', 'wide'] as const).entries()) {
    expect(layout.spans.map(span => span[width])).toEqual(spans[at])
  }
})

test.each([
  [1, 10, [1, 2, 3, 4, 5]],
  [4, 10, [2, 3, 4, 5, 6]],
  [9, 10, [6, 7, 8, 9, 10]],
  [12, 10, [6, 7, 8, 9, 10]],
  [0, 10, [1, 2, 3, 4, 5]],
  [3, 3, [1, 2, 3]],
])('page %i of %i shows its neighbours', (page, count, pages) => {
  expect(pageWindow(page, count)).toEqual(pages)
})
