import { expect, test } from 'vitest'
import { fitWithin, isSlowEffect, smoothMask, watermarkBox } from './rules'

const times = (count: number, ms: number) => Array.from({ length: count }, () => ms)

test.each([
  ['19 slow frames', times(19, 120), false],
  ['20 slow frames', times(20, 120), true],
  ['a slow warm-up', [...times(3, 1000), ...times(17, 50)], false],
  ['exactly 100 ms', times(20, 100), false],
  ['one long stall', [...times(19, 50), 2000], true],
])('%s: slow is %s', (_, measured, slow) => {
  expect(isSlowEffect(measured)).toBe(slow)
})

test('the watermark sits in the top right corner', () => {
  expect(watermarkBox({ w: 640, h: 360 }, { w: 600, h: 226 })).toEqual({ x: 516, y: 22, w: 102, h: 38 })
})

test('pictures shrink to fit and never grow', () => {
  const sizes = [
    { w: 4000, h: 3000 },
    { w: 640, h: 360 },
    { w: 9000, h: 1 },
  ]
  expect(sizes.map(size => fitWithin(size, { w: 1280, h: 720 }))).toEqual([
    { w: 960, h: 720 },
    { w: 640, h: 360 },
    { w: 1280, h: 1 },
  ])
})

test('a mask is blended with the one before and cut off at both ends', () => {
  const pixels = new Uint8ClampedArray(12)
  smoothMask(Float32Array.of(0.3, 1, 0.7), Float32Array.of(0.3, 0, 0.7), pixels)
  expect([pixels[3], pixels[7], pixels[11]]).toEqual([0, 170, 255])
})
