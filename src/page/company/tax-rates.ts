import type { CountryPack } from '@velto/core'

interface CompanyRate {
  key: string
  percent: number
  labelKey: string | undefined
  name: string | undefined
  isDefault: boolean
  retired: boolean
}

/** The tax rates that a company has set for itself, and the country that they are for. */
interface StoredRates {
  code: string
  rates: CompanyRate[]
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined)

function readRate(entry: unknown): CompanyRate | [] {
  const { key, percent, labelKey, name, isDefault, retired } = (entry ?? {}) as Record<string, unknown>
  if (typeof key !== 'string' || !key || typeof percent !== 'number') return []
  const labels = { labelKey: textOf(labelKey), name: textOf(name) }
  return { key, percent, ...labels, isDefault: isDefault === true, retired: retired === true }
}

/** What the cache stores of the company's country pack: its sound rates, or null without a country or a rate. */
export function storeCountryPack(answer: unknown): StoredRates | null {
  const { code: country, tax } = (answer ?? {}) as { code?: unknown; tax?: { rates?: unknown } | null }
  const code = textOf(country)?.toUpperCase()
  const rates = Array.isArray(tax?.rates) ? tax.rates.flatMap(readRate) : []
  return code && rates.length > 0 ? { code, rates } : null
}

const packRate = ({ key, percent, labelKey, name, isDefault }: CompanyRate) => ({
  key,
  labelKey: labelKey ?? name ?? key,
  percent,
  ...(isDefault && { isDefault }),
})

/** The pack with the company's rates in place of the country's, if they are for this country and some are in use. */
export function overlayTaxRates(pack: CountryPack, stored: StoredRates | null | undefined): CountryPack {
  if (stored?.code !== pack.code.toUpperCase()) return pack
  const rates = stored.rates.filter(({ retired }) => !retired).map(packRate)
  return rates.length > 0 ? { ...pack, tax: { ...pack.tax, rates } } : pack
}
