import { expect, test } from 'vitest'
import { hasClassLike, joinClasses, SETS_HEIGHT, SETS_PADDING, splitLayoutClasses } from './classes'

test('class lists join without their empty parts', () => {
  expect(joinClasses('a', false, undefined, '', 0, 'b')).toBe('a b')
})

test.each([
  ['min-h-12 w-full sm:min-h-0 sm:w-auto', 'w-full sm:w-fit', 'min-h-12 sm:min-h-0'],
  ['-mt-2 hover:!w-auto flex-[2] flex-col hidden', '-mt-2 hover:!w-fit flex-[2] hidden', 'flex-col'],
  ['w-24  text-end', 'w-24', 'text-end'],
  [undefined, '', ''],
])('%s is parted between box and control', (list, box, control) => {
  expect(splitLayoutClasses(list)).toEqual({ box, control })
})

test('only a class that always applies replaces a default', () => {
  expect(hasClassLike('sm:h-8', SETS_HEIGHT)).toBe(false)
  expect(hasClassLike('text-sm !h-8', SETS_HEIGHT)).toBe(true)
  expect(['p-2', 'px-2', 'py-2'].map(name => hasClassLike(name, SETS_PADDING))).toEqual([true, true, false])
})
