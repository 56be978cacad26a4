import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import { DonutChart } from './donut-chart'
import { LineChart } from './line-chart'
import { monotonePath, sparklinePath } from './paths'
import { niceScale, showsLabel, valueAxis } from './scale'
import { barHeight, labelLines, RING_LENGTH, ringDashes } from './shapes'

const points = (...ys: number[]) => ys.map((y, x) => ({ x, y }))

test.each([
  [3, false, 1],
  [1, false, 0.25],
  [0, false, 0.25],
  [0, true, 1],
  [10, false, 2.5],
  [10, true, 5],
  [1, true, 1],
])('a span of %d (whole: %s) has steps of %d', (span, integer, step) => expect(niceScale(span, integer)).toBe(step))

test.each([
  [
    [0, 0],
    [0, 0.25, 0.5, 0.75, 1],
  ],
  [[0.4], [0, 0.1, 0.2, 0.3, 0.4]],
  [
    [-3, -1],
    [-3, -2, -1, 0],
  ],
  [
    [-1, 5],
    [-2, 0, 2, 4, 6],
  ],
])('the values %j get the ticks %j', (values, ticks) => expect(valueAxis(values, false).ticks).toEqual(ticks))

test('labels are thinned out from the last', () => {
  expect([...Array(29).keys()].filter(at => showsLabel(at, 29))).toEqual([3, 8, 13, 18, 23, 28])
})

test.each([
  [[], ''],
  [[{ x: 3, y: 4 }], 'M3,4'],
  [points(0, 1, 1, 0), 'M0.0,0.0 C0.3,0.3 0.7,1.0 1.0,1.0 C1.3,1.0 1.7,1.0 2.0,1.0 C2.3,1.0 2.7,0.3 3.0,0.0'],
  [
    [
      { x: 0, y: 0 },
      { x: 3, y: 30 },
      { x: 9, y: 36 },
    ],
    'M0.0,0.0 C1.0,10.0 2.0,28.0 3.0,30.0 C5.0,34.0 7.0,34.0 9.0,36.0',
  ],
])('the curve through %j', (through, path) => expect(monotonePath(through)).toBe(path))

test.each([
  [[0, 0, 0], null],
  [[4], null],
  [[2, 2, 2], 'M0.0,45.0 L100.0,45.0 L200.0,45.0'],
  [[1, 3], 'M0.0,45.0 L200.0,3.0'],
])('the sparkline of %j', (series, path) => expect(sparklinePath(series)).toBe(path))

test('bars are in proportion, and a long label breaks near its middle', () => {
  expect([1, 0, 3, 0.01].map(value => barHeight(value, 3, 110))).toEqual([37, 0, 110, 2])
  expect(labelLines('Awaiting your reply', 260 / 3)).toEqual(['Awaiting ', 'your reply'])
  expect(labelLines('Besprechungsauslastung', 260 / 3)).toHaveLength(1)
})

test('a lone segment closes the ring; several leave gaps', () => {
  expect(ringDashes([0, 5, -1])).toEqual([null, { start: 0, length: RING_LENGTH }, null])
  const length = RING_LENGTH / 2 - 3
  expect(ringDashes([1, 1])).toEqual([
    { start: 0, length },
    { start: RING_LENGTH / 2, length },
  ])
})

test('a donut shows a given share, and none of nothing', () => {
  const donut = (value: number, share?: number) =>
    renderToStaticMarkup(<DonutChart label="Replies" segments={[{ key: 'a', label: 'A', value, share }]} />)
  expect(donut(2, 0.4)).toContain('40%')
  expect(donut(0)).toContain('—')
})

test('a line chart marks only a period that it has, and drops its table when it is empty', () => {
  const periods = [
    { key: 'a', label: 'A' },
    { key: 'b', label: 'B' },
  ]
  const chart = (values: number[], index: number) =>
    renderToStaticMarkup(
      <LineChart
        label="Days"
        emptyLabel="Nothing"
        periods={periods}
        series={[{ key: 's', label: 'S', values }]}
        marker={{ index, label: 'Today' }}
      />,
    )
  expect([-1, 1, 2].map(index => chart([1, 2], index).includes('data-marker'))).toEqual([false, true, false])
  expect(
    [
      [1, 2],
      [0, 0],
    ].map(values => chart(values, 0).includes('<table')),
  ).toEqual([true, false])
})
