import { expect, test } from 'vitest'
import { plainFileName } from './direction-marks'

test.each([
  ['price list \u202egnp.exe', 'price list gnp.exe'],
  [`Invoice.pdf${'\u00a0'.repeat(200)}.exe`, 'Invoice.pdf .exe'],
  [`Invoice.pdf${'\u2800\u200b\u3164'.repeat(99)}.exe`, 'Invoice.pdf .exe'],
  ['نامه‌ها 👩‍❤️‍👨.pdf', 'نامه‌ها 👩‍❤️‍👨.pdf'],
  ['✈\ufe0f Milano.pdf', '✈\ufe0f Milano.pdf'],
])('the name %j cannot hide what the file is', (name, plain) => {
  expect(plainFileName(name)).toBe(plain)
})
