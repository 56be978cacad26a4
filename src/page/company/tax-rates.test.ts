import { countryPackFor } from '@velto/core'
import { expect, test } from 'vitest'
import { overlayTaxRates, storeCountryPack } from './tax-rates'

const britain = countryPackFor('GB')
const overlaid = (code: unknown, rates: unknown) => overlayTaxRates(britain, storeCountryPack({ code, tax: { rates } }))

test("a company's sound rates in use replace those of its country", () => {
  const { tax } = overlaid('gb', [
    { key: 'standard', percent: 21, labelKey: 'tax.standard', name: 'Standard', isDefault: true },
    { key: 'clay', percent: 4, name: 'Clay', isDefault: 'yes' },
    { key: 'zero', percent: 0 },
    { key: 'old', percent: 17.5, retired: true },
    { key: '', percent: 1 },
    { key: 'text', percent: '5' },
    null,
  ])
  expect(tax).toEqual({
    ...britain.tax,
    rates: [
      { key: 'standard', labelKey: 'tax.standard', percent: 21, isDefault: true },
      { key: 'clay', labelKey: 'Clay', percent: 4 },
      { key: 'zero', labelKey: 'zero', percent: 0 },
    ],
  })
})

test.each([
  ['another country', 'DE', [{ key: 'a', percent: 1 }]],
  ['no country', 7, [{ key: 'a', percent: 1 }]],
  ['retired rates only', 'GB', [{ key: 'a', percent: 1, retired: true }]],
  ['no list', 'GB', 'none'],
])('an answer with %s leaves the pack as it is', (_case, code, rates) => {
  expect(overlaid(code, rates)).toBe(britain)
})
