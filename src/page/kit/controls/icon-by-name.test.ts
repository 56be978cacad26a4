import { APP_LIST } from '@velto/core'
import { Circle, LayoutGrid, Truck } from 'lucide-react'
import { expect, test } from 'vitest'
import { iconByName } from './icon-by-name'
import { initialsOf } from './initials'

test('every app shows its own icon, a name without one the fallback', () => {
  expect(APP_LIST.filter(({ icon }) => iconByName(icon, Circle) === Circle)).toEqual([])
  expect(iconByName('truck')).toBe(Truck)
  expect(iconByName('no-such-icon')).toBe(LayoutGrid)
  expect(iconByName('constructor', Circle)).toBe(Circle)
})

test.each([
  ['  sales team east ', 'SE'],
  ['ines', 'I'],
  ['😀 lund', '😀L'],
  ['', ''],
])('the initials of "%s" are "%s"', (name, initials) => {
  expect(initialsOf(name)).toBe(initials)
})
