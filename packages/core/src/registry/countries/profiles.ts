import type { EInvoicingProfile, TaxProfile, TaxRate } from '../country-pack'

/** Marks a value that has no citation: check it against the law before relying on it. */
export const UNCITED = 'No citation is kept with this value.'

export const NO_TAX: TaxProfile = {
  system: 'none',
  localName: 'Tax',
  rates: [{ key: 'zero', labelKey: 'tax.rate.zero', percent: 0, isDefault: true }],
  taxIdLabel: 'Tax ID',
  filingFrequency: 'annual',
  reverseCharge: false,
  withholdingTax: false,
}

export const NO_EINVOICING: EInvoicingProfile = {
  required: false,
  qrCode: false,
  arabicRequired: false,
  digitalSignature: false,
}

interface VatExtras extends Partial<Omit<TaxProfile, 'rates'>> {
  /** Between the standard rate and zero. */
  lowerRates?: readonly TaxRate[]
  /** After all others. */
  specialRates?: readonly TaxRate[]
}

/** A value-added tax; `extras` adds rates and replaces whatever else a country does differently. */
export function vat(percent: number, localName: string, taxIdLabel: string, extras: VatExtras = {}): TaxProfile {
  const { lowerRates = [], specialRates = [], ...own } = extras
  return {
    system: 'vat',
    localName,
    taxIdLabel,
    filingFrequency: 'quarterly',
    reverseCharge: true,
    withholdingTax: false,
    rates: [
      { key: 'standard', labelKey: 'tax.rate.standard', percent, isDefault: true },
      ...lowerRates,
      { key: 'zero', labelKey: 'tax.rate.zero', percent: 0 },
      { key: 'exempt', labelKey: 'tax.rate.exempt', percent: 0 },
      ...specialRates,
    ],
    ...own,
  }
}
