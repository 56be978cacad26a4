import { describe, expect, test } from 'vitest'
import { placeMenu, placePopover } from './place'

const box = (top: number, bottom: number, left: number, right: number) => ({ top, bottom, left, right })
const view = { width: 1280, height: 720 }

describe('a menu', () => {
  const size = { width: 200, height: 150 }
  const trigger = box(100, 132, 500, 600)
  test.each([
    ['lines up with the end edge', trigger, size, 'end', false, { top: 136, left: 400 }],
    ['and with the start edge, which is the other one', trigger, size, 'end', true, { top: 136, left: 500 }],
    ['goes above where only there is room', box(618, 650, 500, 600), size, 'start', false, { top: 464, left: 500 }],
    [
      'stays in the window',
      box(10, 42, 1100, 1200),
      { width: 300, height: 150 },
      'start',
      false,
      { top: 46, left: 976 },
    ],
    [
      'wider than the window starts at its edge',
      trigger,
      { width: 1400, height: 9 },
      'end',
      false,
      { top: 136, left: 4 },
    ],
  ] as const)('%s', (_, from, popup, align, isRtl, place) => {
    expect(placeMenu(from, popup, view, align, isRtl)).toEqual(place)
  })
})

describe('a picker', () => {
  const size = { width: 288, height: 360 }
  const whole = { top: 0, bottom: 720, width: 1280 }
  test.each([
    ['under its field', box(100, 140, 500, 700), whole, false, { top: 144, left: 500 }],
    ['mirrored', box(100, 140, 500, 700), whole, true, { top: 144, left: 412 }],
    ['above near the lower edge', box(600, 640, 500, 700), whole, false, { top: 236, left: 500 }],
    ['inside the window at its end', box(100, 140, 1200, 1270), whole, false, { top: 144, left: 984 }],
    [
      'above an on-screen keyboard',
      box(300, 340, 8, 300),
      { top: 50, bottom: 400, width: 390 },
      false,
      { top: 58, left: 8 },
    ],
  ])('%s', (_, field, viewport, isRtl, place) => {
    expect(placePopover(field, size, viewport, isRtl)).toEqual(place)
  })
})
