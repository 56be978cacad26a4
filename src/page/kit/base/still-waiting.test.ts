import { expect, test, vi } from 'vitest'

const listeners: [type: string, listener: (event: object) => void][] = []
vi.stubGlobal('document', { addEventListener: (...listener: (typeof listeners)[0]) => listeners.push(listener) })
const { stillWaiting } = await import('./still-waiting')

const keydown = { type: 'keydown', key: 'Enter', detail: 0, repeat: false }
const keyup = { ...keydown, type: 'keyup' }
const heldOn = { ...keydown, repeat: true }
const clickByKey = { type: 'click', detail: 0 }

test.each([
  ['the second half of a double click', true, ['mousedown', 'click'].map(type => ({ type, detail: 2 }))],
  ['a key that is held down on its button', true, [heldOn, clickByKey, heldOn, clickByKey]],
  ['a look into another window', true, [{ ...keydown, key: 'Alt' }]],
  ['a mouse button that is held down', false, [{ type: 'mousedown', detail: 1 }]],
  ['a click while a key is held down', false, [heldOn, { type: 'click', detail: 1 }]],
  ["a screen reader's press after a held key", false, [heldOn, keyup, clickByKey]],
])('after %s somebody still waits: %s', (_, expected, events) => {
  const waits = stillWaiting()
  for (const event of events)
    for (const [type, listener] of listeners) if (type === event.type) listener({ isTrusted: true, ...event })
  expect(waits()).toBe(expected)
})
