import { expect, test, vi } from 'vitest'
import { notifyOnDesktop } from './desktop-notification'

test('every tag fits into a toast of Windows, and only equal tags stay equal', () => {
  const tags: string[] = []
  const Notification = Object.assign(
    vi.fn(function (_title: string, { tag }: { tag: string }) {
      tags.push(tag)
    }),
    { permission: 'granted' },
  )
  vi.stubGlobal('Notification', Notification).stubGlobal('window', { Notification })
  for (const end of ['a', 'b', 'a']) notifyOnDesktop({ title: '', body: '', tag: 'x'.repeat(44) + end, onClick() {} })
  expect(tags.map(tag => tag.length <= 44)).toEqual([true, true, true])
  expect(tags.map(tag => tag === tags[0])).toEqual([true, false, true])
})
