import { expect, test } from 'vitest'
import { filterValues, type ListFilterSpec, pageFrom } from './list-filters'
import { overruns } from './overrun'

test('the page is read from the leading digits', () => {
  expect(['', '1', '0', '-3', 'x3', '3', '3rd'].map(pageFrom)).toEqual([1, 1, 1, 1, 1, 3, 3])
})

test('only valid filter values count', () => {
  const specs: ListFilterSpec[] = [
    { kind: 'select', param: 'state', options: [{ value: 'open' }] },
    { kind: 'text', param: 'who', maxLength: 3 },
    { kind: 'dateRange', from: 'from', to: 'to' },
    { kind: 'numberRange', min: 'min', max: 'max' },
  ]
  const address = new URLSearchParams('state=open&who=Ines&from=2027-03-24&to=soon&min=1.5&max=-1')
  expect(filterValues(specs, name => address.get(name) ?? '')).toEqual({
    state: 'open',
    from: '2027-03-24',
    min: '1.5',
  })
})

test.each([
  ['10:45', 50, true],
  ['10:45', 45, false],
  ['10:00', 50, false],
  [null, 50, false],
])('a meeting from 10:00 to %s with an agenda of %d minutes', (end, totalMinutes, overrun) => {
  expect(overruns({ startsAt: '2027-03-24T10:00Z', endsAt: end && `2027-03-24T${end}Z`, totalMinutes })).toBe(overrun)
})
