import type { ChatMessage } from '@velto/api-client'
import { createTranslator } from '@velto/i18n'
import { expect, it } from 'vitest'
import { nameDays } from './days'

it('calls the day before "yesterday", also after one of 23 hours', () => {
  const timeZone = 'Europe/London'
  const translator = createTranslator({ locale: 'en', catalog: {}, timeZone })
  const nameOf = nameDays(translator.t, translator, timeZone, '2048-03-30')
  // London's clocks go forward on the 29th.
  const days = ['2048-03-28T12:00:00Z', '2048-03-29T12:00:00Z', '2048-03-29T23:05:00Z']
  expect(days.map(createdAt => nameOf({ createdAt } as ChatMessage))).toEqual([
    expect.stringContaining('Saturday'),
    'common.yesterday',
    'common.today',
  ])
})
